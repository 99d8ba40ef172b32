/// <summary>A heal brought more than there was room for.</summary>
public readonly record struct ExcessHeal(long Excess, long EffectSid) : IEventMessage
{
    public object[] ToArray() => [Excess, EffectSid];
}
