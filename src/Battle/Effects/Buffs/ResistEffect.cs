using static BattleDef;

/// <summary>Refuses effects that somebody wants to put on its bearer, on a chance. Each refusal is one use.</summary>
public abstract class ResistEffect(EFightState state) : FighterStateEffect(state)
{
    public double Rate;

    public bool CheckRate() => Roll(Rate, Defense);

    /// <summary>Asks all of one kind in order; only those that cover the effect draw, and the first success counts.</summary>
    protected static bool IsResisted<TResist, TAsked>(EffectSys container, ESkillEffectType kind, TAsked asked, Func<TResist, TAsked, bool> covers)
        where TResist : ResistEffect
    {
        var resists = container.Scene.Pool.Create<EffectList>();
        container.GetSkillEffectTypeLst(resists, kind);
        var isRefused = false;
        for (var i = 0; i < resists.Count && !isRefused; i++)
        {
            if (resists[i] is not TResist resist || !covers(resist, asked) || !resist.CheckRate()) continue;
            isRefused = true;
            resist.MinusTriggerCount();
        }
        container.Scene.Pool.Release(resists);
        return isRefused;
    }
}
