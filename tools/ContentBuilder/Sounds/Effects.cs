/*
 * Builds the short sounds by layering the instruments of Voices and hands each out with its asset
 * path. All makes a sound only when the caller asks for the next one, and the helpers below it
 * make the patterns of several notes or grains. Each layer is mixed in with a start time in
 * seconds and a volume. The random helpers use fixed seeds, so a rebuild gives the same sounds.
 */
using static ContentBuilder.Sounds.Voices;

namespace ContentBuilder.Sounds;

/// <summary>Every sound of the interface and of the battle, by its asset path.</summary>
public static class Effects
{
    /// <summary>
    /// Paths must begin with "Audio/", because SoundAssets replaces that part to name the matching
    /// template.
    /// </summary>
    public static IEnumerable<(string Path, Wave Wave)> All()
    {
        yield return ("Audio/SimpleButton", Wood(Note(14), 0.16f).Level(0.5f));
        // Opening rises from about 349 to 523 Hz, and closing plays the same two notes the other
        // way round.
        yield return ("Audio/ui_open", new Wave(0.25f).Mix(Wood(Note(9), 0.18f)).Mix(Wood(Note(13), 0.18f), 0.06f).Level(0.5f));
        yield return ("Audio/ui_close", new Wave(0.25f).Mix(Wood(Note(13), 0.18f)).Mix(Wood(Note(9), 0.18f), 0.06f).Level(0.45f));
        yield return ("Audio/ui_tab", Wood(Note(18), 0.1f, 0.3f).Level(0.4f));
        // Two neighbouring steps downwards, about 220 and then 196 Hz, with hard wood for a dull
        // no.
        yield return ("Audio/ui_refuse", new Wave(0.24f).Mix(Wood(Note(4), 0.14f, 0.8f)).Mix(Wood(Note(3), 0.16f, 0.8f), 0.08f).Level(0.5f));
        yield return ("Audio/ui_reward", Chime(0.9f, [14, 16, 18, 21], 0.07f).Level(0.55f));

        yield return ("Audio/hit_wood", new Wave(0.25f).Mix(Wood(190, 0.2f, 1)).Mix(Drum(90, 0.2f, 0.6f)).Level(0.7f));
        yield return ("Audio/hit_clay", new Wave(0.28f).Mix(Wood(420, 0.12f, 1)).Mix(Breath(0.18f, 2600, 500, 0.9f, 0.02f), 0, 0.8f).Level(0.65f));
        yield return ("Audio/hit_paper", Breath(0.18f, 5200, 1400, 1.1f, 0.04f).Level(0.5f));
        yield return ("Audio/hit_heavy", new Wave(0.5f).Mix(Drum(55, 0.45f, 0.8f)).Mix(Wood(140, 0.3f, 1), 0.01f).Mix(Breath(0.3f, 1800, 200, 0.8f, 0.03f), 0.01f, 0.6f).Level(0.8f));
        yield return ("Audio/swing", Breath(0.22f, 700, 2600, 0.5f, 0.6f).Level(0.4f));
        yield return ("Audio/shoot", new Wave(0.3f).Mix(Pluck(Note(4), 0.25f, 0.2f)).Mix(Breath(0.2f, 1500, 4200, 0.5f, 0.2f), 0.03f, 0.5f).Level(0.5f));

        yield return ("Audio/cast_fire", new Wave(0.8f).Mix(Breath(0.8f, 300, 1900, 0.7f, 0.45f)).Mix(Crackle(0.7f), 0.05f, 0.5f).Level(0.6f));
        yield return ("Audio/cast_water", Drops(0.7f).Level(0.55f));
        yield return ("Audio/cast_air", new Wave(0.8f).Mix(Breath(0.8f, 500, 3400, 0.18f, 0.5f)).Level(0.5f));
        yield return ("Audio/cast_earth", new Wave(0.7f).Mix(Drum(48, 0.6f, 0.4f)).Mix(Wood(110, 0.3f, 1), 0.1f).Mix(Wood(95, 0.3f, 1), 0.22f).Level(0.7f));
        // The factor 1.03 lifts the second bell from about 174.6 to 179.9 Hz, between the notes of
        // the scale, so that it rubs against the first.
        yield return ("Audio/cast_thd", new Wave(0.9f).Mix(Bell(Note(1), 0.9f)).Mix(Bell(Note(2) * 1.03f, 0.9f), 0.05f, 0.7f).Level(0.5f));
        yield return ("Audio/cast_god", Chime(1.1f, [11, 13, 15, 18], 0.05f).Level(0.5f));

        yield return ("Audio/barrier", new Wave(0.8f).Mix(Bell(Note(11), 0.8f)).Mix(Breath(0.5f, 900, 2400, 0.3f, 0.3f), 0, 0.3f).Level(0.5f));
        yield return ("Audio/heal", Chime(0.9f, [11, 13, 16], 0.09f).Level(0.5f));
        yield return ("Audio/wick_out", new Wave(0.7f).Mix(Breath(0.7f, 4200, 300, 0.8f, 0.06f)).Mix(Slide(420, 130, 0.4f), 0.04f, 0.4f).Level(0.5f));
        yield return ("Audio/step", new Wave(0.12f).Mix(Drum(80, 0.1f, 0.8f)).Mix(Breath(0.07f, 900, 300, 1.1f, 0.1f), 0, 0.8f).Level(0.35f));
        yield return ("Audio/lamp_lit", new Wave(2).Mix(Breath(0.5f, 300, 2200, 0.6f, 0.3f), 0, 0.7f).Mix(Crackle(0.6f), 0.05f, 0.5f).Mix(Bell(Note(14), 1.9f), 0.06f).Mix(Bell(Note(18), 1.6f), 0.2f, 0.4f).Level(0.6f));
        // The breath swells for 0.8 of its 0.4 seconds and peaks at 0.32; drum and chime answer
        // just after it, at 0.36.
        yield return ("Audio/joint_banner", new Wave(1.4f).Mix(Breath(0.4f, 400, 3800, 0.5f, 0.8f), 0, 0.6f).Mix(Drum(60, 0.5f), 0.36f).Mix(Chime(1.0f, [7, 11, 14, 18], 0.03f), 0.36f).Level(0.7f));
        yield return ("Audio/win", Tune([(7, 0), (9, 0.14f), (11, 0.28f), (14, 0.42f), (13, 0.70f), (14, 0.84f)], 2.4f).Level(0.7f));
        yield return ("Audio/lose", Tune([(11, 0), (9, 0.25f), (8, 0.5f), (4, 0.85f)], 2.4f).Level(0.6f));
    }

    /// <summary>
    /// Later notes start later, are shorter by the same amount so that all end together, and are
    /// softer. In ui_reward the fourth starts at 0.21, lasts 0.69 and has volume 0.64. A list needs
    /// to stay within nine notes, as the volume of a tenth would be negative, and the last must
    /// start before the end.
    /// </summary>
    private static Wave Chime(float seconds, int[] notes, float apart)
    {
        var wave = new Wave(seconds);
        for (var i = 0; i < notes.Length; i++) wave.Mix(Bell(Note(notes[i]), seconds - i * apart), i * apart, 1 - i * 0.12f);
        return wave;
    }

    /// <summary>
    /// Each note is a plucked string with a music box an octave (7 steps) above. The string rings
    /// for 1.4 seconds, so the last note should start at least that long before the end; in the win
    /// tune it stops at 0.84 + 1.4 = 2.24 of 2.4.
    /// </summary>
    private static Wave Tune((int Note, float At)[] notes, float seconds)
    {
        var wave = new Wave(seconds);
        foreach ((var note, var at) in notes)
        {
            wave.Mix(Box(Note(note + 7), 1.2f), at, 0.7f);
            wave.Mix(Pluck(Note(note), 1.4f, 0.4f, note + 20), at);
        }
        return wave.Room(0.5f);
    }

    /// <summary>
    /// Scatters 26 tiny noises of 15 ms, each with its own seed. Starts stay 20 ms clear of the
    /// end, so that none is cut off. Pitch, start and volume are drawn in this order, and changing
    /// the order changes the sound.
    /// </summary>
    private static Wave Crackle(float seconds)
    {
        var wave = new Wave(seconds);
        var random = new Random(3);
        for (var i = 0; i < 26; i++)
            wave.Mix(Breath(0.015f, 4000 + random.Next(3000), 1500, 0.8f, 0.1f, i), random.NextSingle() * (seconds - 0.02f), random.NextSingle());
        return wave;
    }

    private static Wave Drops(float seconds)
    {
        var wave = new Wave(seconds);
        var random = new Random(8);
        // Dividing by 11 for nine drops leaves quiet at the end: in 0.7 seconds the last starts
        // near 0.51 and is over by 0.58.
        for (var i = 0; i < 9; i++)
        {
            float pitch = 380 + random.Next(500);
            wave.Mix(Slide(pitch, pitch * 2.2f, 0.07f, 1.2f), i * seconds / 11, 0.5f + random.NextSingle() * 0.5f);
        }
        return wave.Room(0.4f);
    }
}
