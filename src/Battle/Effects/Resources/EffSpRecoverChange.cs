/// <summary>
/// Changes the SP speed of the bearer's team while the effect lasts, keeping its own part equal to
/// ChangePercent times the stacks. OnBegin adds the whole, OnOverlayUpdate only the difference (at
/// 500 a stack, going from 2 to 3 adds 500), and OnEnd takes back the current total from the
/// remembered team.
/// </summary>
public sealed class EffSpRecoverChangeCfg : EffectCfg<EffSpRecoverChange>
{
    public readonly long ChangePercent;

    public EffSpRecoverChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        ChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffSpRecoverChange effect) => effect.ChangePercent = ChangePercent;
}

/// <summary>The bearer's side gains SP faster or slower.</summary>
public sealed class EffSpRecoverChange : BaseEffect
{
    /// <summary>Ten-thousandths for each stack.</summary>
    public long ChangePercent;

    private TeamData? DefenseTeam;

    public override void OnBegin()
    {
        DefenseTeam = BindSceneObject == null ? null : Scene.Battle.GetTeamData(BindSceneObject.TeamType);
        DefenseTeam?.ChangeSpSpeed(ChangePercent * OverlayCount, 1);
    }

    public override void OnOverlayUpdate() => DefenseTeam?.ChangeSpSpeed(ChangePercent * (OverlayCount - PrevOverlayCount), 0);

    public override void OnEnd()
    {
        DefenseTeam?.ChangeSpSpeed(-ChangePercent * OverlayCount, -1);
        DefenseTeam = null;
    }
}
