using static BattleDef;

/// <summary>Sends effects back to whoever wants to put them on the bearer.</summary>
public sealed class EffReboundBuff : BaseEffect
{
    public EImmuneDispelType reboundType;
    public ESkillEffectType[]? effectTypes;
    public EEffectTransType[]? transTypes;
    public double Rate;
    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense?.Effect.lstReboundBuff is { } rebounds && !rebounds.Contains(this))
            rebounds.Add(this);
    }

    public override void OnEnd()
    {
        Defense?.Effect.lstReboundBuff.Remove(this);
        Defense = null;
    }

    /// <summary>True when the effect has gone to its author, whether or not that one has taken it.</summary>
    public bool TryDoRebound(BaseEffect effect)
    {
        if (!TransMatch.Of(effect, reboundType, effectTypes, transTypes) || Scene.GetSceneObject(effect.AuthorUid) is not { } author || !Roll(Rate, Defense))
            return false;
        Scene.Tell(BattleScene.EffectFate.Returned, effect);
        effect.IsTrans = true;
        effect.BindSceneObject = author;
        author.Effect.AddEffect(effect);
        return true;
    }
}
