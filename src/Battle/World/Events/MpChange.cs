/// <summary>The energy that a fighter has now.</summary>
public readonly record struct MpChange(long Mp, Fighter Fighter) : IEventMessage
{
    public object[] ToArray() => [Mp, Fighter];
}
