using static BattleDef;

public sealed class EffMaxDamageCfg : EffectCfg<EffMaxDamage>
{
    public readonly int ParamType;
    public readonly double Percent;

    public EffMaxDamageCfg(battle_effect_cfg row) : base(row, 2)
    {
        ParamType = Whole(0);
        Percent = Plain(1);
    }

    protected override void Fill(EffMaxDamage effect)
    {
        effect.ParamType = ParamType;
        effect.Percent = Percent;
    }
}

/// <summary>No hit on the bearer does more than this, measured when the effect begins.</summary>
public sealed class EffMaxDamage : BaseEffect
{
    /// <summary>1 to 4: maximum of hit points, hit points, attack, defence.</summary>
    public int ParamType;
    public double Percent;
    public Fighter? Defense;
    private long MaxDamage;

    private EFightProp? Measured => ParamType switch
    {
        1 => EFightProp.MaxHp,
        2 => EFightProp.Hp,
        3 => EFightProp.Atk,
        4 => EFightProp.Def,
        _ => null,
    };

    public override void OnBegin()
    {
        Defense = Measured == null ? null : Bearer;
        if (Defense is not { } fighter) return;
        MaxDamage = (long)(Percent * fighter.Data[Measured!.Value]); // just looked at
        Raise(MinusTriggerEffectState.EffMaxDamage);
    }

    public override void OnEnd()
    {
        Lower();
        Defense = null;
    }

    /// <summary>Without a limit every hit passes.</summary>
    public long GetMaxDamage() => Measured == null ? long.MaxValue : MaxDamage;
}
