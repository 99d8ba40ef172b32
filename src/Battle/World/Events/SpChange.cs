/// <summary>A side has gained or spent skill points.</summary>
/// <param name="UpdateTime">The wait for the next point begins anew.</param>
public readonly record struct SpChange(long Change, bool UpdateTime) : IEventMessage
{
    public object[] ToArray() => [Change, UpdateTime];
}
