/// <summary>
/// Deals a plain share of the author's attack, read from the row by the config and copied into the
/// effect by Fill, with no defence in the sum.
/// </summary>
public sealed class EffAtkCfg : DamageCfg<EffAtk>
{
    public readonly double EffAtkPercent;

    public EffAtkCfg(battle_effect_cfg row) : base(row, 1)
    {
        EffAtkPercent = Plain(0);
    }

    protected override void Fill(EffAtk effect)
    {
        base.Fill(effect);
        effect.EffAtkPercent = EffAtkPercent;
    }
}

/// <summary>True damage: a part of the author's attack.</summary>
public sealed class EffAtk : BaseDamageEffect
{
    public double EffAtkPercent;

    public override void InitBegin()
    {
        base.InitBegin();
        isEffAtk = true;
    }

    /// <summary>
    /// Leaves diff out: attack 1000 at 0.3 gives 300 for any diff.
    /// </summary>
    public override double CaculateDmg1_2(int diff) => attackAtk * EffAtkPercent;
}
