/*
 * Checks that stored values outlive a stop and start, that changes are gathered into few writes,
 * and that the file can be shared with another writer. Set and Remove change the values in memory;
 * Save, a running frame or a stop brings them to the file. The tests play the other writer by
 * replacing, locking or damaging the file between those calls.
 */
namespace Engine.Tests.Host;

public sealed class PreferencesTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Hides System.IO.File inside this class, so uses of that type are written out in full.
    /// </summary>
    private string File => Path.Combine(world.Folder, "saved", "preferences.json");

    [Fact]
    public void Values_survive_a_restart_and_read_only_as_what_they_are()
    {
        Preferences.Set("int", 3);
        Preferences.Set("float", 1f);
        Preferences.Set("text", "茶");
        Preferences.Set("gone", 1);
        Preferences.Remove("gone");
        FrameLoop.Stop();
        world.Start();
        Assert.Equal((3, 1f, "茶"), (Preferences.GetInt("int"), Preferences.GetFloat("float"), Preferences.GetText("text")));
        // Reading a number as another kind gives the fallback instead of a conversion: the int 3
        // asked for as a float is -1.
        Assert.Equal((-1, -1f, "no"), (Preferences.GetInt("float", -1), Preferences.GetFloat("int", -1), Preferences.GetText("int", "no")));
        Assert.False(Preferences.Has("gone"));
    }

    [Fact]
    public void Many_keys_in_a_frame_are_one_write()
    {
        // Frames last 1/30 s, so these 40 let the pause between writes run out and the keys are
        // written in the next frame. "late" then has to wait: it is not written after 10 more
        // frames, but is after 40.
        world.RunFrames(40);
        for (var i = 0; i < 10_000; i++) Preferences.Set($"key{i}", i);
        Assert.False(System.IO.File.Exists(File));
        world.RunFrames(1);
        var written = System.IO.File.GetLastWriteTimeUtc(File);
        Preferences.Set("late", 1);
        world.RunFrames(10);
        Assert.Equal(written, System.IO.File.GetLastWriteTimeUtc(File));
        world.RunFrames(30);
        Assert.Contains("late", System.IO.File.ReadAllText(File));
    }

    [Fact]
    public void What_could_not_be_saved_is_saved_later()
    {
        Preferences.Set("a", 1);
        // A directory under the file's name makes writing fail. The second failure adds no second
        // error, and "a" stays pending until a Save succeeds.
        Directory.CreateDirectory(File);
        Preferences.Save();
        Preferences.Save();
        Assert.Single(world.TakeErrors());
        Directory.Delete(File);
        Preferences.Save();
        Assert.Contains("a", System.IO.File.ReadAllText(File));
    }

    /// <summary>This game has saved "both", "own" and "dropped" as 1; then it sets "both" and removes "dropped".</summary>
    [Theory]
    [InlineData("""{"both":1,"own":1,"dropped":1,"won":{"float":"3"}}""", """{"both":2,"own":1,"won":{"float":"3"}}""")]
    [InlineData("""{"both":7,"own":7,"dropped":7}""", """{"both":2,"own":7}""")]
    [InlineData("""{"won":3}""", """{"won":3,"both":2}""")]
    [InlineData("""{"won":3,"bo""", """{"both":2,"own":1}""")]
    [InlineData(null, """{"both":2,"own":1}""")]
    public void What_another_game_has_saved_stays(string? written, string kept)
    {
        foreach (var key in (string[])["both", "own", "dropped"]) Preferences.Set(key, 1);
        Preferences.Save();
        // Only the keys changed since the last save go over what the file now holds: with 7
        // everywhere, "own" stays 7, "both" becomes 2 and "dropped" goes. A key missing from a
        // readable file stays missing, but a broken or absent file is written anew from memory.
        if (written is null) System.IO.File.Delete(File);
        else System.IO.File.WriteAllText(File, written);
        Preferences.Set("both", 2);
        Preferences.Remove("dropped");
        Preferences.Save();
        Assert.Equal(kept, System.IO.File.ReadAllText(File));
    }

    [Fact]
    public void What_another_game_has_saved_counts_in_the_next_frame()
    {
        Preferences.Set("coins", 5);
        Preferences.Set("kept", 1);
        Preferences.Save();
        System.IO.File.WriteAllText(File, """{"coins":55,"kept":1}""");
        Preferences.Set("kept", 2);
        world.RunFrames();
        Assert.Equal((55, 2), (Preferences.GetInt("coins"), Preferences.GetInt("kept")));
    }

    [Theory]
    [InlineData(".lock")]
    [InlineData(".new")]
    public void Waits_while_another_game_saves(string held)
    {
        Preferences.Set("a", 1);
        // FileShare.None keeps others from opening the file, so saving has to be put off; that
        // wait is not reported as an error.
        using (new FileStream(File + held, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None))
        {
            world.RunFrames(40);
            Assert.False(System.IO.File.Exists(File));
        }
        world.RunFrames(40);
        Assert.Contains("a", System.IO.File.ReadAllText(File));
        Assert.Empty(world.TakeErrors());
    }

    [Theory]
    [InlineData("{\"a\":1,\"b")]
    [InlineData("{\"a\":{}}")]
    [InlineData("{\"a\":{\"float\":null}}")]
    [InlineData("[1]")]
    public void A_damaged_file_is_set_aside(string content)
    {
        // Stopping first keeps a save at the stop from touching the damaged text, which the next
        // start then reads.
        FrameLoop.Stop();
        System.IO.File.WriteAllText(File, content);
        world.Start();
        Assert.Equal(7, Preferences.GetInt("a", 7));
        Assert.Single(world.TakeErrors());
        Assert.False(System.IO.File.Exists(File));
    }
}
