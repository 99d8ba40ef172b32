/*
 * Carries effects from one fighter to another, at once when it begins. The Cfg reads the row's
 * parameters and Fill hands them to each effect it makes. OnBegin turns TransferType into a giver,
 * a receiver and copy or move; DoTransfer then lets Choose collect effects type by type, clears
 * them from the giver if they move, and has CopyTo build new ones on the receiver. The effect then
 * ends itself, unless the transfer has ended it already.
 */
using static BattleDef;

public sealed class EffTransferBuffCfg : EffectCfg<EffTransferBuff>
{
    public readonly int TransferType;
    public readonly int TransferCount;
    public readonly int TransferSubType;
    public readonly int[]? TransferEffectType;

    public EffTransferBuffCfg(battle_effect_cfg row) : base(row)
    {
        // With fewer than four parameters the list of types stays null, so the effects made from
        // this row transfer nothing.
        if (ParamCount < 4)
        {
            Log.Error($"[{nameof(EffTransferBuffCfg)}]Params  err length.");
            return;
        }
        TransferType = Whole(0);
        TransferCount = Whole(1);
        TransferSubType = Whole(2);
        TransferEffectType = WholesFrom(3);
    }

    protected override void Fill(EffTransferBuff effect)
    {
        effect.TransferType = TransferType;
        effect.TransferCount = TransferCount;
        effect.TransferSubType = TransferSubType;
        effect.TransferEffectType = TransferEffectType;
    }
}

/// <summary>Copies or moves effects between author and bearer, once.</summary>
public sealed class EffTransferBuff : BaseEffect
{
    /// <summary>From the author: 0 copies, 1 moves. To the author: 2 copies, 3 moves.</summary>
    public int TransferType;
    public int TransferCount;
    /// <summary>1 chooses by kind, 2 by what an effect is for its bearer.</summary>
    public int TransferSubType;
    public int[]? TransferEffectType;

    public override void OnBegin()
    {
        // A move clears effects and a copy adds some, and either may end this one, so EndSelf runs
        // only while the reference is live.
        var self = new EffectRef(this);
        if (Attack is { } author && Bearer is { } bearer && TransferType is >= 0 and <= 3)
            DoTransfer(TransferType < 2 ? author : bearer, TransferType < 2 ? bearer : author, TransferType % 2 == 1);
        if (self.IsLive) EndSelf();
    }

    public override void OnEnd() => Attack = null;

    /// <summary>Puts a new effect of a row on the fighter, as something that has come from elsewhere.</summary>
    internal static bool CopyTo(Fighter fighter, long row, long authorUid, SkillData? skill)
    {
        battle_effect_cfg? cfg = null;
        BattleUtils.CreateEffectCfg(ref cfg, ConfigManager.Instance.GetConfigFromDic<battle_effect_cfg>(row));
        if (cfg?.Create(fighter, authorUid, skill, null) is not { } copy) return false;
        // Marked before AddEffect, so the mark is there while the effect is being added.
        copy.IsTrans = true;
        fighter.Effect.AddEffect(copy);
        return true;
    }

    private void DoTransfer(Fighter from, Fighter to, bool isMove)
    {
        var chosen = new List<BaseEffect>();
        foreach (var type in TransferEffectType ?? [])
        {
            if (!Choose(from, type, chosen)) break;
        }
        // Row, author and skill are noted before the clear, so nothing is read from an effect that
        // has ended. Nothing else of the old effect reaches the copy.
        var records = chosen.ConvertAll(effect => (effect.AloneSid, effect.AuthorUid, effect.data));
        if (isMove) from.Effect.ClearEffectLst(chosen, true);
        foreach (var (row, author, skill) in records) CopyTo(to, row, author, skill);
    }

    /// <summary>False when there are enough.</summary>
    private bool Choose(Fighter from, int type, List<BaseEffect> chosen)
    {
        var candidates = Scene.Pool.Create<EffectList>();
        if (TransferSubType == 1) from.Effect.GetSkillEffectTypeLst(candidates, (ESkillEffectType)type);
        else if (TransferSubType == 2) from.Effect.GetSkillEffectTransTypeLst(candidates, (EEffectTransType)type);
        // TransferCount limits all types together: with 2, one effect of the first type and one of
        // the second fill it, and later types aren't asked.
        var needsMore = true;
        for (var i = 0; i < candidates.Count && needsMore; i++)
        {
            if (candidates[i].IsDispel || candidates[i] is EffTransferBuff || chosen.Contains(candidates[i])) continue;
            chosen.Add(candidates[i]);
            needsMore = chosen.Count < TransferCount;
        }
        Scene.Pool.Release(candidates);
        return needsMore;
    }
}
