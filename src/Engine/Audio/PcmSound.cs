namespace Engine.Audio;

/// <summary>Decoded sound in 16 bits; the channels of one moment stand beside each other.</summary>
public sealed record PcmSound(int Rate, int Channels, short[] Samples)
{
    public float Length => (float)Samples.Length / Channels / Rate;
}
