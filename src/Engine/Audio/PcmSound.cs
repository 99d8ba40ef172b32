namespace Engine.Audio;

/// <summary>Decoded sound: samples of -1..1, the channels of one moment beside each other.</summary>
public sealed record PcmSound(int Rate, int Channels, float[] Samples)
{
    public float Length => (float)Samples.Length / Channels / Rate;
}
