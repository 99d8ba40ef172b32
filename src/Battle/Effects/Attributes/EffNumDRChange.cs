/*
 * Works out a number of points from one attribute of the author or the bearer, which GetValue
 * returns multiplied by the stacks. SourceTarget picks the fighter and the moment: 1 and 3 measure
 * once in OnBegin, other values measure on each call to GetValue. The effect itself changes no
 * attribute; the caller of GetValue has to use the points.
 */
using static BattleDef;

public sealed class EffNumDRChangeCfg : EffectCfg<EffNumDRChange>
{
    public readonly int SourceTarget;
    public readonly int SourceType;
    public readonly double Percent;

    public EffNumDRChangeCfg(battle_effect_cfg row) : base(row)
    {
        // A row that is too short leaves the fields at 0, and source type 0 measures 0 points.
        if (ParamCount < 3)
        {
            if (Log.IsDebug()) Log.Error($"[{nameof(EffNumDRChangeCfg)}]Params err length.");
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

/// <summary>Takes a fixed number of points off every hit, measured on the author or the bearer.</summary>
public sealed class EffNumDRChange : BaseEffect
{
    private const int AuthorOnce = 1;
    private const int AuthorEachHit = 2;
    private const int BearerOnce = 3;

    public int SourceTarget;
    public int SourceType;
    public double Percent;
    public Fighter? TargetFighter;
    public Fighter? Defenser;
    public long Value;

    private bool IsOnce => SourceTarget is AuthorOnce or BearerOnce;

    public override void OnBegin()
    {
        Defenser = Bearer;
        if (Defenser == null) return;
        // This is null when the author is gone or is no Fighter; OnBegin then stops before the
        // gate is raised.
        TargetFighter = SourceTarget is AuthorOnce or AuthorEachHit ? Scene.GetSceneObject(AuthorUid) as Fighter : Defenser;
        if (TargetFighter == null) return;
        Raise(MinusTriggerEffectState.EffNumDRChange);
        Value = IsOnce ? Measure(TargetFighter) : 0;
    }

    /// <summary>Without somebody to measure it is over at once.</summary>
    public override bool OnUpdate() => TargetFighter != null && IsLastTime;

    public override void OnEnd()
    {
        Lower();
        TargetFighter = Defenser = null;
    }

    /// <summary>The points for one hit now.</summary>
    public long GetValue() => (TargetFighter == null || IsOnce ? Value : Measure(TargetFighter)) * OverlayCount;

    /// <summary>
    /// The fraction is cut before the stacks multiply: 0.1 of 505 is 50, so three stacks give 150,
    /// not 151. A negative result counts as 0.
    /// </summary>
    private long Measure(Fighter fighter) => Math.Max((long)(Percent * BaseValue(fighter.Data)), 0);

    private long BaseValue(FighterData data)
    {
        // A single measure reads the initial numbers, a measure for each hit the current ones.
        long Read(EFightProp prop) => IsOnce ? data.InitProps[(int)prop] : data[prop];
        return SourceType switch
        {
            1 => Read(EFightProp.MaxHp),
            2 => Read(EFightProp.Hp),
            3 => Read(EFightProp.MaxHp) - data.InitProps[(int)EFightProp.Hp],
            4 => Read(EFightProp.Atk),
            5 => Read(EFightProp.Def),
            6 => Read(EFightProp.Bre),
            _ => 0,
        };
    }
}
