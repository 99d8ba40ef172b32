using static BattleDef;

/// <summary>The first parameter is the rate and also the first kind of effect that is diverted.</summary>
public sealed class EffReplaceBuffCfg : EffectCfg<EffReplaceBuff>
{
    public readonly EEffectTransType[] transTypes;
    public readonly double Rate;

    public EffReplaceBuffCfg(battle_effect_cfg row) : base(row, 1)
    {
        transTypes = ListFrom(0, value => (EEffectTransType)value);
        Rate = Plain(0);
    }

    protected override void Fill(EffReplaceBuff effect)
    {
        effect.transTypes = transTypes;
        effect.Rate = Rate;
    }
}

/// <summary>The author takes effects that are meant for the bearer.</summary>
public sealed class EffReplaceBuff : BaseEffect
{
    public EEffectTransType[]? transTypes;
    public double Rate;
    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Attack != null && Defense?.Effect.lstReplaceBuff is { } guards && !guards.Contains(this)) guards.Add(this);
    }

    public override void OnEnd()
    {
        Defense?.Effect.lstReplaceBuff.Remove(this);
        Attack = Defense = null;
    }

    /// <summary>True when the effect has gone to the author, whether or not that one has taken it.</summary>
    public bool TryDoReplace(BaseEffect effect)
    {
        if (effect.CannotShare || !EffectSys.GetTransCondition(effect, transTypes) || Attack is not { } guardian
            || ReferenceEquals(guardian, Defense) || !Roll(Rate, Defense))
            return false;
        Scene.Tell(BattleScene.EffectFate.Taken, effect);
        effect.IsTrans = true;
        effect.BindSceneObject = guardian;
        guardian.Effect.AddEffect(effect);
        return true;
    }
}
