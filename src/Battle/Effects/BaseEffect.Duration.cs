using static BattleDef;

// How long an effect lasts: each kind of duration has a parameter at the same place.
public abstract partial class BaseEffect
{
    /// <summary>Whether time, death or the end of a cast ends the effect. All others go after one update.</summary>
    public bool IsLastTime => ContainsLastType(EffectLastType.TimeOver) || ContainsLastType(EffectLastType.DieRetain) || ContainsLastType(EffectLastType.SkillOver);

    public bool IsLastTimeOver => ContainsLastType(EffectLastType.TimeOver);

    public int GetLastTypeIndex(EffectLastType lastType) => LastType == null ? -1 : Array.IndexOf(LastType, lastType);

    public bool ContainsLastType(EffectLastType lastType) => GetLastTypeIndex(lastType) >= 0;

    public double GetLastParameter(EffectLastType lastType) => Read(LastParameter, lastType);

    public void SetLastParameter(double value, EffectLastType lastType) => Write(LastParameter, value, lastType);

    public double GetInitLastParameter(EffectLastType lastType) => Read(InitLastParameter, lastType);

    public double GetBeginLastParameter(EffectLastType lastType) => Read(BeginLastParameter, lastType);

    public void SetBeginLastParameter(double value, EffectLastType lastType) => Write(BeginLastParameter, value, lastType);

    /// <summary>The effect's own clock: goes on in still frames in which the effect acts.</summary>
    public double GetRealTime() => Scene.Time + StillPassTime;

    public double GetBeginTime() => BeginTime + EffectDelayTime;

    private double Read(double[]? parameters, EffectLastType lastType)
    {
        var index = IndexIn(parameters, lastType);
        return index < 0 ? 0 : parameters![index]; // an index is only found in parameters
    }

    private void Write(double[]? parameters, double value, EffectLastType lastType)
    {
        var index = IndexIn(parameters, lastType);
        if (index >= 0)
            parameters![index] = value; // an index is only found in parameters
    }

    /// <summary>A missile's duration and a single parameter stand for every kind.</summary>
    private int IndexIn(double[]? parameters, EffectLastType lastType)
    {
        if (parameters is not { Length: > 0 }) return -1;
        if (BfType == EffectType.Missle || parameters.Length == 1) return 0;
        var index = GetLastTypeIndex(lastType);
        return index < parameters.Length ? index : -1;
    }
}
