namespace Game.Effects;

/// <summary>What <see cref="EffectManager"/> can play.</summary>
public enum EffectType
{
    ET_EMISSION = 0,
}
