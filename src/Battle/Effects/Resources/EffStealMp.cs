using static BattleDef;

/// <summary>The last parameter is an amount or a share, as the second says.</summary>
public sealed class EffStealMpCfg : EffectCfg<EffStealMp>
{
    public readonly int StealType;
    public readonly int ParamType;
    public readonly long StealValue;
    public readonly double StealPercent;

    public EffStealMpCfg(battle_effect_cfg row) : base(row, 3)
    {
        StealType = Whole(0);
        ParamType = Whole(1);
        StealValue = ParamType == 1 ? Long(2) : 0;
        StealPercent = ParamType == 1 ? 0 : Plain(2);
    }

    protected override void Fill(EffStealMp effect)
    {
        effect.StealType = StealType;
        effect.ParamType = ParamType;
        effect.StealValue = StealValue;
        effect.StealPercent = StealPercent;
    }
}

/// <summary>Moves MP between author and bearer, at once and at each interval.</summary>
public sealed class EffStealMp : BaseEffect
{
    /// <summary>1 takes from the bearer, everything else from the author.</summary>
    public int StealType;

    /// <summary>1 moves a number, everything else a share of what the giver has.</summary>
    public int ParamType;

    public long StealValue;
    public double StealPercent;

    public override void OnBegin() => DoStealMp();

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.OnTime) DoStealMp();
    }

    private void DoStealMp()
    {
        if (Attack is not { } author || Bearer is not { } bearer) return;
        var (giver, taker) = StealType == 1 ? (bearer, author) : (author, bearer);
        var take = Math.Min(ParamType == 1 ? StealValue * OverlayCount : (long)(StealPercent * giver.Mp * OverlayCount), giver.Mp);
        giver.SetMp(giver.Mp - take, false);
        giver.DispatchEvent(ESceneObjectViewEvent.ChangeMpShow, -take);
        taker.AddMp(take, true, false);
    }
}
