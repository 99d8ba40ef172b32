using static BattleDef;

public sealed class EffSkillCostHpCfg : EffectCfg<EffSkillCostHp>
{
    public readonly int CostType;
    public readonly double Percent;

    public EffSkillCostHpCfg(battle_effect_cfg row) : base(row, 2)
    {
        CostType = Whole(0);
        Percent = Plain(1);
    }

    protected override void Fill(EffSkillCostHp effect)
    {
        effect.CostType = CostType;
        effect.Percent = Percent;
    }
}

/// <summary>Costs the bearer hit points, at once and at each interval. It is a price and no hit: nothing softens it.</summary>
public sealed class EffSkillCostHp : BaseEffect
{
    // What listeners get where a hit tells whether it is critical.
    private static readonly object[] NotCritical = [false];

    /// <summary>Of what: 1 the maximum at the begin, 2 what the bearer has, 3 its attack, 4 its defence at the begin.</summary>
    public int CostType;

    public double Percent;
    public Fighter? Defense;

    private long DefenseMaxHp;
    private long DefenseAtk;
    private long DefenseDef;

    public override void OnBegin()
    {
        Defense = BindSceneObject as Fighter;
        if (Defense?.Data is not { } numbers) return;

        DefenseMaxHp = numbers[EFightProp.MaxHp];
        DefenseAtk = numbers[EFightProp.Atk];
        DefenseDef = numbers[EFightProp.Def];
        DoCostHp();
    }

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.OnTime) DoCostHp();
    }

    public override void OnEnd()
    {
        Attack = null;
        Defense = null;
    }

    private void DoCostHp()
    {
        if (Defense is not { } bearer) return;

        var of = CostType switch
        {
            1 => DefenseMaxHp,
            2 => bearer.Data[EFightProp.Hp],
            3 => DefenseAtk,
            4 => DefenseDef,
            _ => 0,
        };
        var cost = (long)(Percent * of);
        if (cost >= 1) bearer.AddProp(EFightProp.Hp, -cost, NotCritical, true, data, 0, Attack, false, true, true);
    }
}
