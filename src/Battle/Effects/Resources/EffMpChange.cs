using static BattleDef;

/// <summary>The last parameter is an amount or a share, as the first says.</summary>
public sealed class EffMpChangeCfg : EffectCfg<EffMpChange>
{
    public readonly int ParamType;
    public readonly long MpChangeValue;
    public readonly double MpChangePercent;

    public EffMpChangeCfg(battle_effect_cfg row) : base(row, 2)
    {
        ParamType = Whole(0);
        MpChangeValue = ParamType == 1 ? Long(1) : 0;
        MpChangePercent = ParamType == 1 ? 0 : Plain(1);
    }

    protected override void Fill(EffMpChange effect)
    {
        effect.ParamType = ParamType;
        effect.MpChangeValue = MpChangeValue;
        effect.MpChangePercent = MpChangePercent;
    }
}

/// <summary>Gives the bearer MP or takes some, at once and at each interval.</summary>
public sealed class EffMpChange : BaseEffect
{
    /// <summary>1 changes by a number, everything else by a share of what the bearer has.</summary>
    public int ParamType;

    public long MpChangeValue;
    public double MpChangePercent;

    public override void OnBegin() => DoMpChange();

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.OnTime) DoMpChange();
    }

    private void DoMpChange()
    {
        if (Bearer is not { IsDie: false } fighter) return;
        var change = ParamType == 1 ? MpChangeValue * OverlayCount : (long)(MpChangePercent * fighter.Mp * OverlayCount);
        if (change > 0)
        {
            fighter.AddMp(change, true, false);
            return;
        }
        fighter.SetMp(Math.Min(fighter.MaxMp, Math.Max(0, fighter.Mp + change)), false);
        fighter.DispatchEvent(ESceneObjectViewEvent.ChangeMpShow, change);
    }
}
