using static BattleDef;

public sealed class EffSpChangeCfg : EffectCfg<EffSpChange>
{
    public readonly long SpChangeValue;

    public EffSpChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        SpChangeValue = Rounded(0);
    }

    protected override void Fill(EffSpChange effect) => effect.SpChangeValue = SpChangeValue;
}

/// <summary>Gives the bearer's side SP or takes some, at once and at each interval.</summary>
public sealed class EffSpChange : BaseEffect
{
    public int ParamType;
    public long SpChangeValue;

    /// <summary>Of what the side has; 0 changes by the number.</summary>
    public double SpChangePercent;

    public override void OnBegin() => DoSpChange();

    public override void OnBoutUpdate(EBufTimeType type)
    {
        if (type == EBufTimeType.OnTime) DoSpChange();
    }

    private void DoSpChange()
    {
        if (BindSceneObject == null || Scene.Battle.GetTeamData(BindSceneObject.TeamType) is not { } team) return;
        var isNumber = ParamType == 1 || SpChangePercent == 0;
        team.AddSP(isNumber ? SpChangeValue * OverlayCount : (long)(SpChangePercent * team.Sp * OverlayCount), false);
    }
}
