/// <summary>
/// Loads a source target, a source type and a percent for an EffNumDRChange, checking the parameter
/// count itself.
/// </summary>
public sealed class EffNumDRChangeCfg : EffectCfg<EffNumDRChange>
{
    public readonly int SourceTarget;
    public readonly int SourceType;
    public readonly double Percent;

    public EffNumDRChangeCfg(battle_effect_cfg row) : base(row)
    {
        if (ParamCount < 3)
        {
            // A short row is reported only in debug; either way the three fields stay 0.
            if (Log.IsDebug())
                Log.Error($"[{nameof(EffNumDRChangeCfg)}]Params err length.");
            return;
        }
        SourceTarget = Whole(0);
        SourceType = Whole(1);
        Percent = Plain(2);
    }

    protected override void Fill(EffNumDRChange effect)
    {
        effect.SourceTarget = SourceTarget;
        effect.SourceType = SourceType;
        effect.Percent = Percent;
    }
}
