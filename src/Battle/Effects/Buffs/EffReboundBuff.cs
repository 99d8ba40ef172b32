/*
 * Sends a matching effect back to its author instead of letting it reach the bearer. The effect
 * enters itself in the container's lstReboundBuff while it lasts, and TryDoRebound does the work
 * for one incoming effect.
 */
using static BattleDef;

public sealed class EffReboundBuffCfg : EffectCfg<EffReboundBuff>
{
    public readonly EImmuneDispelType reboundType;
    public readonly ESkillEffectType[]? effectTypes;
    public readonly EEffectTransType[]? transTypes;
    public readonly double Rate;

    public EffReboundBuffCfg(battle_effect_cfg row) : base(row, 3)
    {
        reboundType = (EImmuneDispelType)Whole(1);
        // The rate is the first parameter and the type the second, so the list starts at the
        // third. It is read only for the type that uses it.
        effectTypes = reboundType == EImmuneDispelType.EffectType ? ListFrom(2, value => (ESkillEffectType)value) : null;
        transTypes = reboundType == EImmuneDispelType.SubtractAddControl ? ListFrom(2, value => (EEffectTransType)value) : null;
        Rate = Plain(0);
    }

    protected override void Fill(EffReboundBuff effect)
    {
        effect.reboundType = reboundType;
        effect.effectTypes = effectTypes;
        effect.transTypes = transTypes;
        effect.Rate = Rate;
    }
}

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
        // The check keeps this effect from being listed twice, as OnEnd removes only one entry.
        if (Defense?.Effect.lstReboundBuff is { } rebounds && !rebounds.Contains(this)) rebounds.Add(this);
    }

    public override void OnEnd()
    {
        Defense?.Effect.lstReboundBuff.Remove(this);
        Defense = null;
    }

    /// <summary>True when the effect has gone to its author, whether or not that one has taken it.</summary>
    public bool TryDoRebound(BaseEffect effect)
    {
        // The roll comes last, so it is made only when the effect matches and its author is still
        // in the scene.
        if (!TransMatch.Of(effect, reboundType, effectTypes, transTypes) || Scene.GetSceneObject(effect.AuthorUid) is not { } author || !Roll(Rate, Defense))
            return false;
        Scene.Tell(BattleScene.EffectFate.Returned, effect);
        // Marks the effect as passed on, which keeps EffShareBuff.DoShare from copying it to
        // linked fighters.
        effect.IsTrans = true;
        // Must be set before AddEffect, so that the effect is already bound to its new bearer when
        // that container takes it in.
        effect.BindSceneObject = author;
        author.Effect.AddEffect(effect);
        return true;
    }
}
