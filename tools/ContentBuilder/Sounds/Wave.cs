namespace ContentBuilder.Sounds;

/// <summary>A mono sound under construction at 44.1 kHz. Voices are mixed into it; nothing is sampled from elsewhere.</summary>
public sealed class Wave(float seconds)
{
    public const int Rate = 44100;

    public float[] Samples { get; } = new float[(int)(seconds * Rate)];
    public float Seconds => Samples.Length / (float)Rate;

    /// <summary>Adds another sound from a moment on; with wrap the rest goes on at the beginning, so that loops have no seam.</summary>
    public Wave Mix(Wave other, float at = 0, float volume = 1, bool wrap = false)
    {
        var start = (int)(at * Rate);
        for (var i = 0; i < other.Samples.Length; i++)
        {
            var to = start + i;
            if (to >= Samples.Length)
            {
                if (!wrap) break;
                to %= Samples.Length;
            }
            Samples[to] += other.Samples[i] * volume;
        }
        return this;
    }

    /// <summary>A soft room: a few late, darker copies.</summary>
    public Wave Room(float amount, bool wrap = false)
    {
        var dry = (float[])Samples.Clone();
        (float Delay, float Volume)[] echoes = [(0.031f, 0.5f), (0.047f, 0.42f), (0.071f, 0.33f), (0.103f, 0.25f), (0.149f, 0.18f), (0.211f, 0.12f)];
        foreach ((var delay, var volume) in echoes)
        {
            float soft = 0;
            var late = (int)(delay * Rate);
            for (var i = 0; i < Samples.Length; i++)
            {
                var from = i - late;
                if (from < 0)
                {
                    if (!wrap) continue;
                    from += Samples.Length;
                }
                soft += (dry[from] - soft) * 0.25f;
                Samples[i] += soft * volume * amount;
            }
        }
        return this;
    }

    /// <summary>Brings the loudest place to the given level; what is louder than the ear likes is bent, not cut.</summary>
    public Wave Level(float peak = 0.8f)
    {
        var loudest = Samples.Max(MathF.Abs);
        if (loudest < 1e-6f) return this;
        for (var i = 0; i < Samples.Length; i++) Samples[i] = MathF.Tanh(Samples[i] / loudest * 1.2f) / MathF.Tanh(1.2f) * peak;
        return this;
    }

    public byte[] ToWav()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        var bytes = Samples.Length * 2;
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Rate);
        writer.Write(Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        foreach (var sample in Samples) writer.Write((short)Math.Clamp(sample * 32767, -32768, 32767));
        return stream.ToArray();
    }
}
