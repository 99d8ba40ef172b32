using static BattleDef;

/// <summary>The last parameter is an amount or a share, as the first says.</summary>
public sealed class EffStealSpCfg : EffectCfg<EffStealSp>
{
    public readonly int ParamType;
    public readonly long StealValue;
    public readonly double StealPercent;

    public EffStealSpCfg(battle_effect_cfg row) : base(row, 2)
    {
        ParamType = Whole(0);
        StealValue = ParamType == 1 ? Long(1) : 0;
        StealPercent = ParamType == 1 ? 0 : Plain(1);
    }

    protected override void Fill(EffStealSp effect)
    {
        effect.ParamType = ParamType;
        effect.StealValue = StealValue;
        effect.StealPercent = StealPercent;
    }
}

/// <summary>Moves SP from the defenders to the attackers, whoever its author is, at once and at each interval.</summary>
public sealed class EffStealSp : BaseEffect
{
    /// <summary>1 moves a number, everything else a share of what the defenders have.</summary>
    public int ParamType;

    public long StealValue;
    public double StealPercent;

    public override void OnBegin() => DoStealSp();

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.OnTime) DoStealSp();
    }

    private void DoStealSp()
    {
        if (Scene.Battle.GetTeamData(ETeamType.Attacker) is not { } taker || Scene.Battle.GetTeamData(ETeamType.Defender) is not { } giver)
            return;
        var take = Math.Min(ParamType == 1 ? StealValue * OverlayCount : (long)(StealPercent * giver.Sp * OverlayCount), giver.Sp);
        giver.AddSP(-take, false);
        taker.AddSP(take, false);
    }
}
