/*
 * Makes EffIgniteDot effects from three required numbers and an optional list of buff ids; no
 * damage switches are passed on.
 */
using static BattleDef;

public sealed class EffIgniteDotCfg : EffectCfg<EffIgniteDot>
{
    public readonly int IgniteCount;
    public readonly IgniteDotType IgniteType;
    public readonly int DealType;
    public readonly long[]? BuffSids;

    public EffIgniteDotCfg(battle_effect_cfg row) : base(row, 3)
    {
        IgniteCount = Whole(0);
        IgniteType = (IgniteDotType)Whole(1);
        DealType = Whole(2);
        // Exactly three parameters leave this null, not empty. Each id passes through int, so it
        // must fit one.
        BuffSids = ParamCount > 3 ? ListFrom(3, value => (long)(int)value) : null;
    }

    protected override void Fill(EffIgniteDot effect)
    {
        effect.IgniteCount = IgniteCount;
        effect.IgniteType = IgniteType;
        effect.DealType = DealType;
        effect.BuffSids = BuffSids;
    }
}
