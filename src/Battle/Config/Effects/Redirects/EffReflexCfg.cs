/*
 * Makes EffReflex effects from a percentage and a limit, and replaces their author with the last
 * attacker.
 */
using static BattleDef;

/// <summary>The hit goes back to whoever has hurt the bearer last.</summary>
public sealed class EffReflexCfg : EffectCfg<EffReflex>
{
    public readonly double ReflexPercent;
    public readonly int LimitAttrType;
    public readonly double LimitAttrPercent;

    public EffReflexCfg(battle_effect_cfg row) : base(row, 3)
    {
        ReflexPercent = Plain(0);
        LimitAttrType = Whole(1);
        LimitAttrPercent = Plain(2);
    }

    protected override void Fill(EffReflex effect)
    {
        // Create has already set the author; it stays when the bearer is no Fighter or has no
        // Data.
        if (effect.BindSceneObject is Fighter { Data: { } data })
            effect.AuthorUid = data[EFightProp.LastAttacker];
        effect.ReflexPercent = ReflexPercent;
        // Any type but 1 means Atk, including the 0 of a short row.
        effect.LimitPropType = LimitAttrType == 1 ? EFightProp.MaxHp : EFightProp.Atk;
        effect.LimitPropPercent = LimitAttrPercent;
    }
}
