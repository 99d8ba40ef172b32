/*
 * Copies an incoming effect to fighters who carry the same link, that is, an EffShareBuff with the
 * same Sid and the same author. Links enter themselves in the container's dicShareBuff while they
 * last. DoShare goes through the links of the receiving fighter, and Share picks the others by
 * shareMode and has EffTransferBuff.CopyTo make the copies. Links that passed something on then
 * lose one trigger.
 */
using static BattleDef;

public sealed class EffShareBuffCfg : EffectCfg<EffShareBuff>
{
    public readonly int shareMode;
    public readonly EEffectTransType[] transTypes;
    public readonly double Rate;

    public EffShareBuffCfg(battle_effect_cfg row) : base(row, 2)
    {
        shareMode = Whole(1);
        transTypes = ListFrom(2, value => (EEffectTransType)value);
        Rate = Plain(0);
    }

    protected override void Fill(EffShareBuff effect)
    {
        effect.shareMode = shareMode;
        effect.transTypes = transTypes;
        effect.Rate = Rate;
    }
}

/// <summary>Links fighters: what one of them gets, the others get too.</summary>
public sealed class EffShareBuff : BaseEffect
{
    /// <summary>0 from everybody to everybody, 1 only from the author, 2 only to the author.</summary>
    public int shareMode;
    public EEffectTransType[]? transTypes;
    public double Rate;
    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense?.Effect.dicShareBuff is { } links && !links.ContainsKey(Sid)) links.Add(Sid, this);
    }

    public override void OnEnd()
    {
        Defense?.Effect.dicShareBuff.Remove(Sid);
        Defense = null;
    }

    /// <summary>Puts copies of an effect, which somebody is about to get, on those who are linked with the fighter.</summary>
    public static void DoShare(BaseEffect effect)
    {
        // Links themselves are not shared, and neither are effects that were already passed on, as
        // after a rebound.
        if (effect is EffShareBuff || effect.CannotShare || effect.IsTrans || effect.BindSceneObject is not Fighter { Effect.dicShareBuff.Count: > 0 } fighter)
            return;
        var links = effect.Scene.Pool.Create<EffectList>();
        var used = effect.Scene.Pool.Create<EffectList>();
        // Copied to a pooled list, because sharing can end links and so change dicShareBuff during
        // the loop.
        for (var i = 0; i < fighter.Effect.dicShareBuff.Count; i++) links.Add(fighter.Effect.dicShareBuff.Values[i]);
        for (var i = 0; i < links.Count; i++)
        {
            var link = (EffShareBuff)links[i];
            // The roll is made once per link and not per fighter, so a link serves its whole group
            // or nobody.
            if (links.IsLive(i) && EffectSys.GetTransCondition(effect, link.transTypes) && Roll(link.Rate, link.Defense) && link.Share(effect, fighter))
                used.Add(link);
        }
        // Triggers are spent after the sharing, one per link however many fighters got a copy, so
        // no link runs out before the others have had their turn.
        for (var i = 0; i < used.Count; i++)
        {
            if (used.IsLive(i)) used[i].MinusTriggerCount();
        }
        effect.Scene.Pool.Release(links);
        effect.Scene.Pool.Release(used);
    }

    private bool Share(BaseEffect effect, Fighter from)
    {
        var self = new EffectRef(this);
        var (sid, author, mode, isShared) = (Sid, AuthorUid, shareMode, false);
        var fighters = Scene.Pool.Create<FighterList>();
        // A copy of the list, since putting effects on fighters may change who is in the battle.
        fighters.AddRange(Scene.Battle.AllFighters);
        for (var i = 0; i < fighters.Count && self.IsLive; i++)
        {
            var other = fighters[i];
            // The same Sid is not enough: links from another author form a separate group.
            if (ReferenceEquals(other, from) || !other.Effect.dicShareBuff.TryGetValue(sid, out var link) || link.AuthorUid != author)
                continue;
            // With author 1 and mode 1, only what fighter 1 gets is copied to the others; with
            // mode 2, what the others get is copied to fighter 1 alone.
            if (mode is 0 || (mode is 1 && from.Uid == author) || (mode is 2 && other.Uid == author))
                isShared |= EffTransferBuff.CopyTo(other, effect.AloneSid, effect.AuthorUid, effect.data);
        }
        effect.Scene.Pool.Release(fighters);
        // Told once, and only if at least one copy was taken.
        if (isShared) effect.Scene.Tell(BattleScene.EffectFate.Shared, effect);
        return isShared;
    }
}
