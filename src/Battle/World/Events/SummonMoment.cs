/// <summary>A summon begins to fight, or is gone.</summary>
public readonly record struct SummonMoment(Fighter Summon, EffSummon Effect) : IEventMessage
{
    public object[] ToArray() => [Summon, Effect];
}
