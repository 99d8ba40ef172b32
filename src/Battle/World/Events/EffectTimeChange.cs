/// <summary>An effect lasts longer or shorter.</summary>
public readonly record struct EffectTimeChange(BaseEffect Effect, double Change) : IEventMessage
{
    public object[] ToArray() => [Effect, Change];
}
