using static BattleDef;

public abstract partial class BaseEffect
{
    public bool IsLastTime => ContainsLastType(EffectLastType.TimeOver) || ContainsLastType(EffectLastType.DieRetain) || ContainsLastType(EffectLastType.SkillOver);

    public bool IsLastTimeOver => ContainsLastType(EffectLastType.TimeOver);

    public int GetLastTypeIndex(EffectLastType lastType) => LastType == null ? -1 : Array.IndexOf(LastType, lastType);

    public bool ContainsLastType(EffectLastType lastType) => GetLastTypeIndex(lastType) >= 0;

    public double GetLastParameter(EffectLastType lastType) => 0;

    public void SetLastParameter(double value, EffectLastType lastType) { }

    public double GetInitLastParameter(EffectLastType lastType) => 0;

    public double GetBeginLastParameter(EffectLastType lastType) => 0;

    public void SetBeginLastParameter(double value, EffectLastType lastType) { }

    public double GetRealTime() => Scene.Time + StillPassTime;

    public double GetBeginTime() => BeginTime + EffectDelayTime;
}
