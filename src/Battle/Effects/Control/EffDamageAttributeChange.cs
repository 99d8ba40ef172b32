using static BattleDef;

/// <summary>The effect counts its types from 1, the table from 0.</summary>
public sealed class EffDamageAttributeChangeCfg : EffectCfg<EffDamageAttributeChange>
{
    public readonly double ChangeType;

    public EffDamageAttributeChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        ChangeType = BattleScene.Round(Plain(0));
    }

    protected override void Fill(EffDamageAttributeChange effect) => effect.ChangeType = (uint)ChangeType + 1;
}

/// <summary>All damage of the bearer is of one element. The newest of these effects counts.</summary>
public sealed class EffDamageAttributeChange : BaseEffect
{
    /// <summary>The element and 1.</summary>
    public uint ChangeType;
    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense == null) return;
        Defense.SetState(EFightState.DamageAttributeChange, (int)ChangeType);
        Defense.Effect.ClearSkillEffectTypeExcept(ESkillEffectType.EffDamageAttributeChange, Sid, false);
    }

    public override void OnEnd()
    {
        if (Defense?.Effect.GetSkillEffectType(static (_, effect) => effect is EffDamageAttributeChange { IsStarted: true }) == null)
            Defense?.SetState(EFightState.DamageAttributeChange, 0);
        Defense = null;
    }
}
