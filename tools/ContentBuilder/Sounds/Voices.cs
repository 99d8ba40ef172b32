/*
 * Synthesizes the basic sounds sample by sample. Wood, Bell and Box are sums of fading sine waves
 * made by Partials, Pluck is a looped line of noise, Breath is filtered noise, and Slide is a
 * gliding tone from which Drum is built. Note supplies the pitches in hertz. Each instrument
 * returns a new wave that begins and ends quietly, since a sudden edge would be heard as a click.
 */
namespace ContentBuilder.Sounds;

/// <summary>The instruments: struck wood, bells, plucked strings, breath. All music and effects are played on them.</summary>
public static class Voices
{
    /// <summary>Pitch of a step in D dorian: 0 is the D below middle C, 7 the next one.</summary>
    public static float Note(int step)
    {
        ReadOnlySpan<int> scale = [0, 2, 3, 5, 7, 9, 10];
        // Floor keeps inside between 0 and 6 for steps below zero as well: step -1 becomes octave
        // -1 and inside 6, about 130.8 Hz.
        int octave = (int)MathF.Floor(step / 7f), inside = step - octave * 7;
        return 146.832f * MathF.Pow(2, octave + scale[inside] / 12f);
    }

    /// <summary>A struck bar: a few crooked partials that die at different speeds.</summary>
    public static Wave Wood(float pitch, float seconds = 0.22f, float hardness = 0.5f) =>
        Partials(pitch, seconds, [(1, 1, 1), (2.76f, 0.45f * hardness, 2.2f), (5.4f, 0.25f * hardness, 4), (8.9f, 0.12f * hardness, 7)], 7 / seconds, click: 0.3f * hardness);

    public static Wave Bell(float pitch, float seconds = 1.4f) =>
        Partials(pitch, seconds, [(1, 1, 1), (2.0f, 0.55f, 1.3f), (2.99f, 0.4f, 1.7f), (4.2f, 0.3f, 2.4f), (5.43f, 0.18f, 3.4f), (0.501f, 0.25f, 0.8f)], 4.5f / seconds, click: 0.05f);

    /// <summary>A music box tine: bright, small, a little out of tune.</summary>
    public static Wave Box(float pitch, float seconds = 1.1f) =>
        Partials(pitch * 1.002f, seconds, [(1, 1, 1), (3.01f, 0.22f, 2.5f), (6.27f, 0.1f, 5)], 5 / seconds, click: 0.08f);

    /// <summary>A plucked string that slowly loses its edge.</summary>
    public static Wave Pluck(float pitch, float seconds = 1.2f, float softness = 0.5f, int seed = 1)
    {
        var wave = new Wave(seconds);
        // The line holds one period of the tone. The averaging delays it by 0.48 of a sample,
        // which is taken off here so that the pitch stays true.
        var length = Math.Max((int)MathF.Round(Wave.Rate / pitch - 0.48f), 2);   // the averaging below adds the rest
        var random = new Random(seed);
        var line = new float[length];
        float smooth = 0;
        // Softness smooths the starting noise: 0 leaves it raw, while 0.5 takes only 0.6 of each
        // step towards the new value.
        for (var i = 0; i < length; i++) line[i] = smooth += (random.NextSingle() * 2 - 1 - smooth) * (1 - softness * 0.8f);
        // The line goes round about pitch · seconds times, so this factor brings it down to a
        // thousandth at the end; the averaging takes the high tones away faster.
        var decay = MathF.Pow(0.001f, 1 / (pitch * seconds));
        for (var i = 0; i < wave.Samples.Length; i++)
        {
            var at = i % length;
            wave.Samples[i] = line[at] * Math.Min(i / 60f, 1);
            line[at] = (line[at] * 0.52f + line[(at + 1) % length] * 0.48f) * decay;
        }
        return Fade(wave, 0.02f);
    }

    /// <summary>Filtered noise whose colour moves from one pitch to another: swings, wind, flames.</summary>
    public static Wave Breath(float seconds, float from, float to, float width = 0.6f, float attack = 0.3f, int seed = 1)
    {
        var wave = new Wave(seconds);
        var random = new Random(seed);
        float low = 0, band = 0;
        for (var i = 0; i < wave.Samples.Length; i++)
        {
            float t = i / (float)wave.Samples.Length, pitch = from * MathF.Pow(to / from, t);
            var f = 2 * MathF.Sin(MathF.PI * Math.Min(pitch, 9000) / Wave.Rate / 2);
            // The filter runs twice per sample, which is why the line above halves the angle;
            // together with the cap at 9000 this keeps it from running away. A smaller width damps
            // less and sounds more like a tone.
            for (var step = 0; step < 2; step++)
            {
                low += f * band;
                band += f * (random.NextSingle() * 2 - 1 - low - width * band);
            }
            var shape = t < attack ? t / attack : (1 - t) / (1 - attack);
            wave.Samples[i] = band * shape * shape;
        }
        return wave;
    }

    /// <summary>A falling or rising tone, round as a drop.</summary>
    public static Wave Slide(float from, float to, float seconds, float power = 2)
    {
        var wave = new Wave(seconds);
        float phase = 0;
        for (var i = 0; i < wave.Samples.Length; i++)
        {
            var t = i / (float)wave.Samples.Length;
            // The phase is summed up sample by sample because the pitch keeps changing;
            // multiplying time by the present pitch would bend the glide.
            phase += from * MathF.Pow(to / from, t) / Wave.Rate;
            wave.Samples[i] = (MathF.Sin(phase * MathF.Tau) + 0.2f * MathF.Sin(phase * 2 * MathF.Tau)) * MathF.Pow(1 - t, power) * Math.Min(i / 90f, 1);
        }
        return wave;
    }

    /// <summary>
    /// The tone drops from 1.9 times the pitch, 133 to 70 Hz by default, and skin is the volume of
    /// the short noise at the start.
    /// </summary>
    public static Wave Drum(float pitch = 70, float seconds = 0.35f, float skin = 0.25f) =>
        Slide(pitch * 1.9f, pitch, seconds, 2.4f).Mix(Breath(0.05f, 900, 300, 1.2f, 0.05f), 0, skin);

    /// <summary>
    /// Changes the given wave itself and brings its last sample to zero. A wave shorter than the
    /// fade is faded over its whole length.
    /// </summary>
    public static Wave Fade(Wave wave, float seconds)
    {
        var count = Math.Min((int)(seconds * Wave.Rate), wave.Samples.Length);
        for (var i = 0; i < count; i++) wave.Samples[^(i + 1)] *= i / (float)count;
        return wave;
    }

    private static Wave Partials(float pitch, float seconds, ReadOnlySpan<(float Ratio, float Volume, float Decay)> partials, float decay, float click)
    {
        var wave = new Wave(seconds);
        foreach ((var ratio, var volume, var speed) in partials)
        {
            // Partials above 16000 Hz are left out: at a pitch of 2000, the 8.9 of Wood would lie
            // at 17800.
            if (pitch * ratio > 16000) continue;
            for (var i = 0; i < wave.Samples.Length; i++)
            {
                var time = i / (float)Wave.Rate;
                wave.Samples[i] += volume * MathF.Sin(time * pitch * ratio * MathF.Tau) * MathF.Exp(-time * decay * speed);
            }
        }
        // The soft start is applied before the click is mixed in, so the click keeps its bite; the
        // closing fade covers both.
        for (var i = 0; i < Math.Min(50, wave.Samples.Length); i++) wave.Samples[i] *= i / 50f;
        return Fade(wave.Mix(Breath(0.012f, 3000, 1500, 1, 0.1f), 0, click), 0.015f);
    }
}
