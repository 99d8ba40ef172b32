/// <summary>A cast begins to be seen.</summary>
public readonly record struct CastStart(long[]? ViewCfgs, CastBehavior Cast) : IEventMessage
{
    public object[] ToArray() => [ViewCfgs!, Cast];
}
