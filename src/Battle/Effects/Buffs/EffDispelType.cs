/*
 * Calls ClearSkillEffectType on begin for the kinds in the row, in their order. The loop ends
 * early if one of those calls ends this effect too, since it is handed on as the cause and must
 * still be live.
 */
using static BattleDef;

public sealed class EffDispelTypeCfg : EffectCfg<EffDispelType>
{
    public readonly ESkillEffectType[] BuffEffectTypeArr;

    public EffDispelTypeCfg(battle_effect_cfg row) : base(row, 1)
    {
        BuffEffectTypeArr = ListFrom(0, value => (ESkillEffectType)value);
    }

    protected override void Fill(EffDispelType effect) => effect.BuffEffectTypeArr = BuffEffectTypeArr;
}

/// <summary>Takes effects of some kinds off the bearer.</summary>
public sealed class EffDispelType : BaseEffect
{
    public ESkillEffectType[]? BuffEffectTypeArr;

    public override void OnBegin()
    {
        var self = new EffectRef(this);
        var container = Bearer?.Effect;
        var kinds = BuffEffectTypeArr ?? [];
        for (var i = 0; i < kinds.Length && self.IsLive; i++) container?.ClearSkillEffectType(kinds[i], true, this);
    }
}
