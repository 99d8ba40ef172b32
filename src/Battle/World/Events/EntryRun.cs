/// <summary>A fighter who has waited runs in.</summary>
public readonly record struct EntryRun(Fighter Fighter, int Frames, float Distance) : IEventMessage
{
    public object[] ToArray() => [Fighter, Frames, Distance];
}
