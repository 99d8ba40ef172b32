/*
 * Makes the looping background sounds from overlapping noises and scattered drops. Gusts lays the
 * ground for wind, rain, mill and pond; Patter, Mill and Pond add what is particular to the place.
 * Whatever may run past the end is mixed with wrap, which is what closes the loop. Seeds are
 * fixed, and the noise seeds of the four places do not overlap.
 */
using static ContentBuilder.Sounds.Voices;

namespace ContentBuilder.Sounds;

/// <summary>What is heard around a place. Every sound goes on at its beginning without a seam.</summary>
public static class Surroundings
{
    public static IEnumerable<(string Path, Wave Wave)> All()
    {
        yield return ("Audio/Around/wind", Gusts(12, 260, 620, 0.22f, 5, 1).Level(0.16f));
        // The patter is already a closed loop of the same 8 seconds, so it is laid on without
        // wrap; the two lengths have to stay equal.
        yield return ("Audio/Around/rain", Gusts(8, 3200, 4600, 1.2f, 8, 30).Mix(Patter(8, 260)).Level(0.22f));
        yield return ("Audio/Around/mill", Mill().Level(0.24f));
        yield return ("Audio/Around/pond", Pond().Level(0.2f));
    }

    /// <summary>Long breaths that overlap, so that the air never stands still.</summary>
    private static Wave Gusts(float seconds, float low, float high, float width, int count, int seed)
    {
        var wave = new Wave(seconds);
        var apart = seconds / count;
        for (var i = 0; i < count; i++)
            wave.Mix(Breath(apart * 2.6f, i % 2 == 0 ? low : high, i % 2 == 0 ? high : low, width, 0.5f, seed + i), i * apart, 1, wrap: true);
        return wave;
    }

    private static Wave Patter(float seconds, int count)
    {
        var wave = new Wave(seconds);
        var random = new Random(5);
        for (var i = 0; i < count; i++)
            wave.Mix(Slide(900 + random.Next(1800), 500, 0.02f, 1.5f), random.NextSingle() * seconds, 0.15f + random.NextSingle() * 0.35f, wrap: true);
        return wave;
    }

    /// <summary>One turn of the wheel: water falls from eight boards, and the axle knocks twice.</summary>
    private static Wave Mill()
    {
        const float turn = 6;
        var wave = Gusts(turn, 700, 1100, 0.9f, 8, 50);
        // One board every 0.75 seconds. Seeds 60 to 67 follow after the 50 to 57 of the gusts, so
        // no board repeats a gust's noise.
        for (var i = 0; i < 8; i++) wave.Mix(Breath(0.6f, 1900, 500, 0.9f, 0.25f, 60 + i), i * turn / 8, 0.8f, wrap: true);
        wave.Mix(Wood(128, 0.3f, 0.4f), 1.1f, 0.5f, wrap: true);
        return wave.Mix(Wood(117, 0.3f, 0.4f), 4.2f, 0.45f, wrap: true);
    }

    private static Wave Pond()
    {
        const float seconds = 10;
        var wave = Gusts(seconds, 300, 480, 0.7f, 6, 80);
        var random = new Random(9);
        for (var i = 0; i < 14; i++)
        {
            float pitch = 260 + random.Next(260);
            // Starts are spread over the full ten seconds, and a drop near the end relies on wrap
            // to finish.
            wave.Mix(Slide(pitch, pitch * 1.8f, 0.09f, 1.2f), random.NextSingle() * seconds, 0.1f + random.NextSingle() * 0.2f, wrap: true);
        }
        return wave;
    }
}
