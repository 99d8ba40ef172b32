/// <summary>The battle holds its breath for a skill.</summary>
public readonly record struct StillFrameBegin(SceneObject Caster, double Seconds, bool HaveCostSp) : IEventMessage
{
    public object[] ToArray() => [Caster, Seconds, HaveCostSp];
}
