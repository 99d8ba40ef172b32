/*
 * Composes and plays the looping songs. Play lays Accompany under every bar, then lets Sing put a
 * melody on top, with Invent making the lines and Nearest pulling notes onto the chord. Chords and
 * melodies are steps of the scale in Voices.Note, where 7 steps are an octave. Both passes draw
 * from one Random seeded by the song, so the order and number of draws decide the tune. Notes are
 * mixed with wrap, so that what rings past the last bar belongs to the beginning.
 */
using static ContentBuilder.Sounds.Voices;

namespace ContentBuilder.Sounds;

/// <summary>
/// A small band that plays from chords: plucked bass, music box, soft drum. Melodies are made once from a seed by
/// rules of singing (steps before leaps, home at the end of a line), and loops close without a seam.
/// </summary>
public static class Music
{
    private sealed record Song(string Path, float Tempo, int[] Chords, int Seed, float Drums, bool Dark);

    private static readonly Song[] Songs =
    [
        new("Audio/Music/town", 92, [0, 3, 0, 4, 5, 3, 6, 4, 0, 3, 2, 4, 5, 6, 3, 0], 4, 0.25f, false),
        new("Audio/Music/battle", 132, [0, 0, 6, 6, 3, 3, 4, 4, 0, 0, 2, 2, 3, 4, 0, 0], 11, 0.9f, false),
        new("Audio/Music/boss", 116, [0, 1, 0, 6, 0, 1, 3, 4, 5, 5, 1, 1, 0, 6, 4, 0], 23, 1.0f, true),
        new("Audio/Music/fair", 112, [0, 4, 0, 3, 2, 5, 3, 4, 0, 4, 5, 3, 2, 6, 4, 0], 31, 0.5f, false),
    ];

    /// <summary>What the town plays while it feasts.</summary>
    private static readonly Song Feast = new("Audio/Music/town", 104, [0, 4, 5, 3, 0, 4, 3, 4, 2, 5, 3, 4, 0, 6, 4, 0], 52, 0.45f, false);

    public static IEnumerable<(string Path, Wave Wave)> All() => Songs.Select(song => (song.Path, Play(song)));

    public static (string Path, Wave Wave) OfTheFeast() => (Feast.Path, Play(Feast));

    private static Wave Play(Song song)
    {
        // each chord holds for two bars of four beats
        float beat = 60 / song.Tempo, bar = beat * 4;
        // Sixteen chords make 32 bars. At tempo 132 a beat is about 0.45 seconds and the whole
        // loop about 58.
        var bars = song.Chords.Length * 2;
        var wave = new Wave(bar * bars);
        var random = new Random(song.Seed);
        // The accompaniment takes four draws in each bar, 128 for 32 bars, before the first note
        // of the melody is chosen. Adding or removing a draw there changes the melody of every
        // song.
        for (var i = 0; i < bars; i++) Accompany(wave, song, song.Chords[i / 2], i, i * bar, beat, random);
        Sing(wave, song, bars, bar, beat, random);
        return wave.Room(0.35f, wrap: true).Level(0.62f);
    }

    private static void Accompany(Wave wave, Song song, int chord, int bar, float at, float beat, Random random)
    {
        var low = song.Dark ? -7 : 0;
        // Bass on beats 0, 1.5, 2 and 3, with root, fifth, root, and at the end the fifth in even
        // bars or the third in odd ones. Dark songs go one octave lower still.
        foreach ((var when, var step) in (ReadOnlySpan<(float, int)>)[(0, 0), (1.5f, 4), (2, 0), (3, bar % 2 == 0 ? 4 : 2)])
            wave.Mix(Pluck(Note(chord + step + low - 7), 1.3f, 0.75f, bar + step), at + when * beat, 0.8f, wrap: true);
        for (var i = 0; i < 8; i++)
        {
            // Only the off-beats draw, and they draw whether or not the note is then left out, so
            // another limit than 0.3 keeps the melody as it is.
            if (i % 2 == 1 && random.NextSingle() < 0.3f) continue;
            var step = (i % 4) switch { 0 => 0, 1 => 2, 2 => 4, _ => 2 };
            wave.Mix(Pluck(Note(chord + step + (song.Dark ? 0 : 7)), 0.7f, 0.5f, i + 40), at + i * beat / 2, 0.26f, wrap: true);
        }
        if (song.Drums <= 0) return;
        foreach (var when in (ReadOnlySpan<float>)[0, 2, 2.5f]) wave.Mix(Drum(62), at + when * beat, song.Drums * (when == 2.5f ? 0.4f : 0.8f), wrap: true);
        // Off-beats come 0.12 of a half beat late and twice as loud, which gives the rhythm its
        // swing.
        for (var i = 0; i < 8; i++)
            wave.Mix(Breath(0.05f, 6000, 4200, 1, 0.05f, i), at + (i + (i % 2 == 1 ? 0.12f : 0)) * beat / 2, song.Drums * (i % 2 == 1 ? 0.16f : 0.08f), wrap: true);
        if (song.Drums > 0.6f)
            foreach (var when in (ReadOnlySpan<float>)[1, 3]) wave.Mix(Wood(330, 0.12f, 0.9f), at + when * beat, song.Drums * 0.3f, wrap: true);
    }

    private static void Sing(Wave wave, Song song, int bars, float bar, float beat, Random random)
    {
        // a line of four bars is sung three times with another ending, then answered by a new one
        var place = 11;
        var line = new List<(float Beat, int Note, float Length)>();
        for (var part = 0; part < bars / 4; part++)
        {
            // Of eight parts, 0 to 2 share a line, 3 has its own, 4 to 6 share the next, and 7 is
            // invented but stays silent.
            if (part % 4 is 0 or 3) line = Invent(song, part, ref place, random);
            if (part % 8 == 7) continue;   // a breath before the song comes round
            foreach ((var when, var note, var length) in line)
            {
                // Turns a beat of the line into a chord: in part 1, beat 14 lies in bar 4 + 3 = 7,
                // so chord 7 / 2 = 3. Invent counts the same way, and the two must agree.
                var chord = song.Chords[(part * 4 + (int)(when / 4)) / 2 % song.Chords.Length];
                // The last two beats are fitted to the chord of the present part, which is how a
                // repeated line gets another ending.
                var sung = when >= 14 ? Nearest(note, chord) : note;
                var at = part * 4 * bar + when * beat;
                wave.Mix(Box(Note(sung + (song.Dark ? 0 : 7)), 0.6f + length * beat), at, 0.42f, wrap: true);
                // Odd parts get a soft second voice two steps below.
                if (part % 2 == 1) wave.Mix(Box(Note(sung + (song.Dark ? -2 : 5)), 0.6f + length * beat), at, 0.16f, wrap: true);
            }
        }
    }

    /// <summary>
    /// Writes four bars of (beat, note, length). The caller keeps place, so a new line starts from
    /// where the last one ended.
    /// </summary>
    private static List<(float, int, float)> Invent(Song song, int part, ref int place, Random random)
    {
        var line = new List<(float, int, float)>();
        // Each rhythm adds up to 4 beats; since every bar starts its count afresh, any other sum
        // would leave a gap or an overlap.
        float[][] rhythms = [[1, 1, 2], [1.5f, 0.5f, 2], [1, 0.5f, 0.5f, 2], [2, 1, 1], [0.5f, 0.5f, 1, 2], [3, 1]];
        for (var bar = 0; bar < 4; bar++)
        {
            float beat = bar * 4;
            var chord = song.Chords[(part * 4 + bar) / 2 % song.Chords.Length];
            foreach (var length in rhythms[random.Next(rhythms.Length)])
            {
                // Beats 0 and 2 land on a note of the chord up to two steps around; the others
                // move a single step.
                if (beat % 2 == 0) place = Nearest(place + random.Next(-2, 3), chord);
                else place += random.Next(2) == 0 ? 1 : -1;
                // The range is applied last and wins over the chord, so at the edges a note may
                // lie outside it.
                place = Math.Clamp(place, 6, 18);
                line.Add((beat, place, length));
                beat += length;
            }
        }
        return line;
    }

    // the closest note of the chord
    private static int Nearest(int note, int chord)
    {
        for (var away = 0; away < 4; away++)
            foreach (var sign in (ReadOnlySpan<int>)[1, -1])
                if (((note + away * sign - chord) % 7 + 7) % 7 is 0 or 2 or 4) return note + away * sign;
        return note;
    }
}
