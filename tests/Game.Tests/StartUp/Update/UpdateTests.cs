/*
 * Runs the whole update against a local server: ask for a version, fetch and check its list, then
 * fetch the files. A test publishes a version with Offer, calls Update, or Ask and then Fetch, and
 * compares the result code, the files on disk and the requests the server saw. Code 1001 means
 * that the list is ready and 1101 that the files are in place; 1002 refuses the service's answer,
 * 1003 the list, and 1103 gives up on a file. TakeRequests also empties the record, so the next
 * comparison sees only later requests.
 */
using System.Security.Cryptography;
using VantaSpace;

namespace Game.Tests.StartUp.Update;

public sealed class UpdateTests : IDisposable
{
    /// <summary>
    /// One of the bundles that are replaced as soon as their listed sum changes; other files keep
    /// their content under a known name.
    /// </summary>
    private const string Scripts = "ClientRes/Android/luascriptsbyte/luascriptsbyte_bundle_1.ab";

    /// <summary>
    /// Counts through the alphabet, so a download continued at the wrong place gives a different
    /// text.
    /// </summary>
    private static readonly string Hundred = string.Concat(Enumerable.Range(0, 100).Select(i => (char)('a' + i % 26)));

    private readonly UpdateWorld update = new();

    public void Dispose() => update.Dispose();

    [Fact]
    public void Fetches_a_version_once()
    {
        var list = update.Offer(2, "", ("ui/a_1.ab", "first"), ("b_2.ab", "second one"));
        Assert.Equal(1001, update.Ask());
        // Five bytes of "first" and ten of "second one".
        Assert.Equal(("15", "2", "2"), (update.Told("totalSize"), update.Told("totalCount"), update.Told("hotVer")));
        Assert.Equal(1101, update.Fetch());
        Assert.Equal(("first", "second one", list), (update.Read("ui/a_1.ab"), update.Read("b_2.ab"), update.KeptList));
        Assert.Equal("2", Preferences.GetText("vanta-local-hot-version"));
        // The mark kept for a single file is only needed while a version is incomplete, and is
        // gone once it is done.
        Assert.False(Preferences.Has("b_2.ab"));
        // The requests are compared in alphabetical order, not in order of arrival. A range ends
        // at the file's listed size.
        Assert.Equal(["/update/android", "b_2.ab bytes=0-10", "listsetting/2/listsetting.zip", "ui/a_1.ab bytes=0-5"], update.TakeRequests());

        update.Restart();
        Assert.Equal(1001, update.Ask());
        Assert.Equal("0", update.Told("totalSize"));
        Assert.Equal(1101, update.Fetch());
        // A new start fetches the list again, but no file.
        Assert.Equal(["/update/android", "listsetting/2/listsetting.zip"], update.TakeRequests());
    }

    /// <summary>
    /// With 40 of 100 bytes present only the rest is asked for. If the server ignores the range,
    /// the file is asked for again from 0 rather than joined wrongly. A file longer than listed
    /// can't be continued and also begins at 0.
    /// </summary>
    [Theory]
    [InlineData(40, false, "a.ab bytes=40-100")]
    [InlineData(40, true, "a.ab bytes=0-100", "a.ab bytes=40-100")]
    [InlineData(120, false, "a.ab bytes=0-100")]
    public void Goes_on_with_what_is_there(int present, bool ignoresRanges, params string[] requests)
    {
        update.Offer(2, "", ("a.ab", Hundred));
        update.Write("a.ab", (Hundred + Hundred)[..present]);
        if (ignoresRanges) update.Server.Misbehave(new() { IgnoresRanges = true }, "/files/a.ab");
        Assert.Equal(1101, update.Update());
        Assert.Equal(Hundred, update.Read("a.ab"));
        Assert.Equal(requests, update.TakeRequests().Where(r => r.StartsWith("a.ab")));
    }

    /// <param name="left">What is still there of the second file.</param>
    /// <param name="isComplete">Else the version has been broken off after that file.</param>
    [Theory]
    [InlineData(null, true)]
    [InlineData("sec", true)]
    [InlineData(null, false)]
    [InlineData("sec", false)]
    public void What_was_lost_comes_again(string? left, bool isComplete)
    {
        update.Offer(2, "", ("a.ab", "first"), ("b.ab", "second"), ("c.ab", "third"));
        if (!isComplete) BreakOff("c.ab");
        Assert.Equal(isComplete ? 1101 : 1103, update.Update());
        // At this point a.ab and b.ab have arrived in both variants. What differs is whether the
        // version was completed, and so how the updater remembers them.
        File.Delete(update.PathOf("b.ab"));
        if (left is not null) update.Write("b.ab", left);

        update.Restart();
        update.TakeRequests();
        Assert.Equal(1101, update.Update());
        Assert.Equal("second", update.Read("b.ab"));
        // Only the lost file may come again; a.ab is whole and must be recognised as such.
        Assert.DoesNotContain(update.TakeRequests(), r => r.StartsWith("a.ab"));
    }

    /// <param name="more">What the next version brings.</param>
    [Theory]
    [InlineData()]
    [InlineData("d.ab")]
    public void A_version_that_was_broken_off_leaves_nothing(params string[] more)
    {
        update.Offer(2, "", ("a.ab", "first"));
        Assert.Equal(1101, update.Update());
        update.Offer(3, "", ("a.ab", "first"), ("ui/b.ab", "second"), ("c.ab", "third"));
        BreakOff("c.ab");
        Assert.Equal(1103, update.Update());
        // Leaves the beginning of a file that never arrived, as a broken download would.
        update.Write("c.ab", "thi");
        // The finished file of the incomplete version is on disk and marked, so the next version
        // has both to clear away.
        Assert.Equal(("second", true), (update.Read("ui/b.ab"), Preferences.Has("ui/b.ab")));

        // The case with nothing to add matters: the clearing must happen even when no file has to
        // be fetched.
        update.Offer(4, "", [("a.ab", "first"), .. more.Select(name => (name, "fourth"))]);
        Assert.Equal(1101, update.Update());
        Assert.Equal(("first", null, null, false), (update.Read("a.ab"), update.Read("ui/b.ab"), update.Read("c.ab"), Preferences.Has("ui/b.ab")));
    }

    /// <summary>
    /// Three damaged answers are survived and a fourth is not, while refusals are borne longer:
    /// five pass, 31 do not.
    /// </summary>
    public static TheoryData<string, int, bool> Faults => new()
    {
        { "reset", 3, true }, { "error", 5, true }, { "error", 31, false }, { "early end", 1, true }, { "damage", 3, true }, { "damage", 4, false },
    };

    [Theory, MemberData(nameof(Faults))]
    public void Tries_again_but_not_for_ever(string fault, int times, bool succeeds)
    {
        update.Offer(2, "", ("a.ab", Hundred));
        update.Server.Misbehave(fault switch
        {
            "reset" => new() { Resets = true },
            "error" => new() { Status = 503 },
            "early end" => new() { EndsAfter = 30 },
            _ => new() { Damages = true },
        }, "/files/a.ab", times);
        Assert.Equal(succeeds ? 1101 : 1103, update.Update());
        // After a failure the faults are used up, so the next update must succeed; giving up may
        // not leave a state that blocks it.
        if (succeeds) Assert.Equal(Hundred, update.Read("a.ab"));
        else Assert.Equal(1101, update.Update());
    }

    /// <summary>A file is cut off at its listed length, and the sum decides.</summary>
    [Theory]
    [InlineData("/update/android", 1002)]
    [InlineData("/files/listsetting/2/listsetting.zip", 1003)]
    [InlineData("/files/a.ab", 1101)]
    public void An_endless_answer_ends(string path, int result)
    {
        update.Offer(2, "", ("a.ab", Hundred));
        update.Server.Misbehave(new() { IsEndless = true }, path);
        Assert.Equal(result, update.Update());
        if (result == 1101) Assert.Equal(Hundred, update.Read("a.ab"));
        // The folder must stay below 1 MB in total, so the endless answer may not have been
        // written to disk either.
        Assert.InRange(Directory.GetFiles(Application.PersistentFolder, "*", SearchOption.AllDirectories).Sum(file => new FileInfo(file).Length), 0, 1 << 20);
    }

    /// <param name="drips">A byte comes now and then.</param>
    [Theory]
    [InlineData("listsetting/2/listsetting.zip", false, 1003)]
    [InlineData("listsetting/2/listsetting.zip", true, 1003)]
    [InlineData("a.ab", true, 1103)]
    public void A_server_that_falls_silent_is_given_up(string file, bool drips, int result)
    {
        update.Offer(2, "", ("a.ab", Hundred));
        // Silence is an hour's delay. The drip sends a byte every 0.3 seconds, so a limit on
        // pauses alone would not end it. The fault holds for one request, and the second update
        // therefore succeeds.
        update.Server.Misbehave(drips ? new() { Drip = TimeSpan.FromSeconds(0.3) } : new() { Delay = TimeSpan.FromHours(1) }, "/files/" + file, 1);
        Assert.Equal(result, update.Update());
        Assert.Equal(1101, update.Update());
    }

    [Fact]
    public void A_list_that_unpacks_without_end_is_refused()
    {
        // Twenty megabytes of line breaks pack into a very small archive, so the limit has to
        // apply to the unpacked size.
        update.Offer(2, new string('\n', 20 << 20));
        Assert.Equal(1003, update.Update());
    }

    [Fact]
    public void A_list_cannot_reach_out_of_the_folder()
    {
        var victim = Path.Combine(Application.PersistentFolder, "victim");
        File.WriteAllText(victim, "mine");
        // The first four lead out of the folder by different spellings. The others name the
        // updater's own files: its list, something below the backup, and the signature behind a
        // leading "./".
        string[] names = ["../victim", "/etc/x", "a/../../victim", @"..\victim", "listsetting", "list-setting-backup/x", "./listsetting.sig"];
        // Each line has a well-formed sum and size, so a file can be refused only for its name.
        update.Offer(2, string.Concat(names.Select(n => $"{UpdateWorld.Sum("x")}|{n}|1\n")), ("good.ab", "good"));
        Assert.Equal(1101, update.Update());
        // Bad names are skipped one by one: the update succeeds and the good file is the only one
        // asked for.
        Assert.Equal(["good.ab bytes=0-4"], update.TakeRequests().Where(r => r.Contains("bytes")));
        Assert.All(update.World.TakeErrors(), e => Assert.Contains("no update may write", e));

        // The next version drops them all.
        update.Offer(3, "", ("good.ab", "good"));
        Assert.Equal(1101, update.Update());
        // Dropping a file means deleting it, so the names must be refused on this way too.
        Assert.Equal("mine", File.ReadAllText(victim));
    }

    /// <summary>
    /// The version becomes part of the list's address, as in listsetting/2/listsetting.zip, and
    /// must therefore be a single plain name.
    /// </summary>
    [Theory]
    [InlineData("../2")]
    [InlineData("..")]
    [InlineData(@"2\3")]
    public void A_version_is_no_path(string version)
    {
        update.Server.Answer("/update/android", _ => System.Text.Json.JsonSerializer.SerializeToUtf8Bytes(new
        {
            status = "1", msg = "", data = new { new_force_update_version = "", new_res_cdn = update.Server.Url, new_res_version = version },
        }));
        Assert.Equal(1002, update.Ask());
        // The answer is refused before a second request goes out.
        Assert.Single(update.TakeRequests());
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData("without list")]
    [InlineData("missing")]
    public void A_bad_archive_changes_nothing(string kind)
    {
        var list = update.Offer(2, "", ("a.ab", "first"));
        Assert.Equal(1101, update.Update());
        update.Offer(3, "", ("b.ab", "second"));
        // An end record of 22 bytes without entries is a valid, empty zip. It opens well, but
        // brings no list.
        var empty = new byte[22];
        "PK\x05\x06"u8.CopyTo(empty);
        if (kind == "missing") update.Server.Misbehave(new() { Status = 404 }, "/files/listsetting/3/listsetting.zip");
        else update.Server.Answer("/files/listsetting/3/", _ => kind == "damaged" ? [1, 2, 3] : empty);
        Assert.Equal(1003, update.Ask());
        // The list and files of version 2 stay as they were until a new list has been accepted.
        Assert.Equal(("first", list), (update.Read("a.ab"), update.KeptList));
    }

    [Fact]
    public void A_dropped_file_can_come_back()
    {
        update.Offer(2, "", ("a.ab", "first"), ("b.ab", "second"));
        Assert.Equal(1101, update.Update());
        update.Offer(3, "", ("a.ab", "first"));
        Assert.Equal(1101, update.Update());
        Assert.Null(update.Read("b.ab"));
        // The same name and content as in version 2, so a leftover record of b.ab would make the
        // updater think it was still there.
        update.Offer(4, "", ("a.ab", "first"), ("b.ab", "second"));
        Assert.Equal(1101, update.Update());
        Assert.Equal("second", update.Read("b.ab"));
    }

    [Fact]
    public void What_the_game_holds_is_not_fetched()
    {
        Directory.CreateDirectory(Application.PackagedFolder);
        // Offer returns the text of the list, which here becomes the installed game's own list.
        // The second Offer below replaces the version on the server.
        File.WriteAllText(Path.Combine(Application.PackagedFolder, "listsetting"), update.Offer(2, "", ("a.ab", "first")));
        update.Offer(2, "", ("a.ab", "first"), ("b.ab", "second"));
        Assert.Equal(1101, update.Update());
        // The installed file is not copied into the update folder, so reading it there gives null.
        Assert.Equal((null, "second"), (update.Read("a.ab"), update.Read("b.ab")));
    }

    /// <summary>
    /// Setting KeyFile makes a signature compulsory. The list must be signed, unchanged since, and
    /// signed with the matching key; otherwise it is refused and no file is fetched.
    /// </summary>
    [Theory]
    [InlineData("signed", 1101)]
    [InlineData("changed", 1003)]
    [InlineData("unsigned", 1003)]
    [InlineData("foreign", 1003)]
    public void With_a_key_only_signed_lists_count(string kind, int result)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        using var other = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        GamePatchSDK2.GetInstance().KeyFile = WriteKey(key);

        update.Offer(2, "", ("a.ab", "first"));
        if (kind != "unsigned") update.Sign(2, kind == "foreign" ? other : key);
        // The change comes after signing, so the signature belongs to the earlier text. "|5" is
        // the listed size of "first".
        if (kind == "changed") update.ChangeList(2, list => list.Replace("|5", "|6"));
        Assert.Equal(result, update.Update());
        Assert.Equal(result == 1101 ? "first" : null, update.Read("a.ab"));
    }

    /// <summary>A stranger has put his scripts beside the true list and its signature.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_archive_brings_its_list_and_nothing_else(bool isSigned)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        GamePatchSDK2.GetInstance().KeyFile = WriteKey(key);
        update.Offer(2, "", (Scripts, "ours"));
        update.Sign(2, key);
        Assert.Equal(1101, update.Update());

        update.Offer(3, "", (Scripts, "ours"), ("a.ab", "new"));
        if (isSigned) update.Sign(3, key);
        // One extra file uses a name that the list knows and the other a name that it doesn't.
        // Neither may be unpacked, even when the list itself is properly signed.
        update.Enclose(3, (Scripts, "theirs"), ("more/foreign.ab", "theirs"));
        Assert.Equal(isSigned ? 1101 : 1003, update.Update());
        Assert.Equal(("ours", null), (update.Read(Scripts), update.Read("more/foreign.ab")));
    }

    /// <param name="damaged">The file that holds zeros in its full length.</param>
    /// <param name="fetched">What the next start fetches; what is whole never comes twice.</param>
    [Theory]
    [InlineData(Scripts, Scripts)]
    [InlineData("ui/a_1.ab", "ui/a_1.ab")]
    [InlineData("list-setting-backup", "")]
    [InlineData("listsetting.zip", "")]
    public void Changed_bytes_are_found(string damaged, string fetched)
    {
        var list = update.Offer(2, "", (Scripts, "ours"), ("ui/a_1.ab", "mine"));
        Assert.Equal(1101, update.Update());
        // Zeros in the same length leave the size right, so only the sum can show the damage.
        File.WriteAllBytes(update.PathOf(damaged), new byte[new FileInfo(update.PathOf(damaged)).Length]);
        // The first start repairs what was damaged, and the second must find nothing left to do.
        foreach (var expected in (string[])[fetched, ""])
        {
            update.Restart();
            update.TakeRequests();
            Assert.Equal(1101, update.Update());
            // Only file requests carry a range, so the list, which is fetched at each start, does
            // not appear here. A damaged copy of the list is restored without fetching a file.
            Assert.Equal(expected, string.Join(' ', update.TakeRequests().Where(r => r.Contains("bytes")).Select(r => r.Split(' ')[0])));
            Assert.Equal(("ours", "mine", list), (update.Read(Scripts), update.Read("ui/a_1.ab"), update.KeptList));
        }
    }

    /// <summary>Other content under a known name counts for start-up bundles only; all others keep theirs until it is damaged.</summary>
    [Fact]
    public void A_file_is_measured_by_the_sum_under_which_it_came()
    {
        update.Offer(2, "", (Scripts, "old"), ("a.ab", "old"));
        Assert.Equal(1101, update.Update());
        update.Offer(3, "", (Scripts, "newer"), ("a.ab", "newer"), ("b.ab", "more"));
        // Two starts leave a.ab at "old", because it still fits the sum under which it came. Once
        // it is damaged it fits no longer, and what is fetched then is the content of version 3.
        foreach (var (damage, expected) in (ReadOnlySpan<(string?, string)>)[(null, "old"), (null, "old"), ("bad", "newer")])
        {
            if (damage is not null) update.Write("a.ab", damage);
            update.Restart();
            Assert.Equal(1101, update.Update());
            Assert.Equal(("newer", expected, "more"), (update.Read(Scripts), update.Read("a.ab"), update.Read("b.ab")));
        }
    }

    /// <summary>The installed game has the file too, and the update's copy comes first.</summary>
    [Fact]
    public void A_damaged_copy_doesnt_hide_the_installed_file()
    {
        var list = update.Offer(2, "", ("a.ab", "first"));
        Assert.Equal(1101, update.Update());
        Directory.CreateDirectory(Application.PackagedFolder);
        File.WriteAllText(Path.Combine(Application.PackagedFolder, "listsetting"), list);
        // The same length as "first", so the damage shows only in the sum.
        update.Write("a.ab", "fir5t");
        Assert.Equal(1101, update.Update());
        // The damaged copy is deleted and not fetched again, because the installed game's list
        // already has this file with the same sum.
        Assert.Null(update.Read("a.ab"));
    }

    /// <param name="size">What the list says of a file of four bytes.</param>
    [Theory]
    [InlineData("0")]
    [InlineData("-5")]
    [InlineData("9223372036854775807")]
    [InlineData("40")]
    public void The_sum_decides_and_not_the_listed_size(string size)
    {
        update.Offer(2, "", ("a.ab", "body"), ("b.ab", "body"));
        // Both files get the wrong size, while their sums stay true.
        update.ChangeList(2, list => list.Replace("|4", "|" + size));
        // The first round fetches both files despite the listed size. The second must find them
        // whole by their sum and fetch neither.
        foreach (var count in (string[])["2", "0"])
        {
            Assert.Equal((1001, count), (update.Ask(), update.Told("totalCount")));
            Assert.Equal(1101, update.Fetch());
            Assert.Equal("body", update.Read("a.ab"));
        }
    }

    [Fact]
    public void Questions_keep_their_distance()
    {
        update.Offer(2, "");
        VantaSDK.GetHotUpdateInfo2(update.Service.Url);
        update.World.RunUntil(() => update.Codes.Length == 1);
        var first = Clock.Now;
        // Asked right after the first answer, so it has to wait until about three seconds have
        // passed. The slashes at the end must not reach the request, whose path is compared
        // exactly.
        VantaSDK.GetHotUpdateInfo2(update.Service.Url + "//");
        update.World.RunUntil(() => update.Server.Requests.Count(r => r.Path == "/update/android") == 2);
        Assert.InRange(Clock.Now, 2.9, first + 4);
    }

    [Fact]
    public void Forgets_everything_on_demand()
    {
        update.Offer(2, "", ("a.ab", "first"), ("b.ab", "second"));
        BreakOff("b.ab");
        Assert.Equal(1103, update.Update());
        // A finished file of an incomplete version is remembered by its mark, and clearing must
        // remove this memory too.
        Assert.True(Preferences.Has("a.ab"));
        VantaSDK.ClearCache2();
        Assert.Equal(1101, update.Update());
        Assert.Equal(("first", "second"), (update.Read("a.ab"), update.Read("b.ab")));
    }

    /// <summary>The file is refused until the download gives up; the others have come by then.</summary>
    private void BreakOff(string file) => update.Server.Misbehave(new() { Status = 503, Delay = TimeSpan.FromMilliseconds(10) }, "/files/" + file, 31);

    /// <summary>
    /// Writes only the public half where the updater reads it; the private half stays with the test
    /// for signing. Returns the path for KeyFile.
    /// </summary>
    private static string WriteKey(ECDsa key)
    {
        Directory.CreateDirectory(Application.PackagedFolder);
        var file = Path.Combine(Application.PackagedFolder, "patch.pem");
        File.WriteAllText(file, key.ExportSubjectPublicKeyInfoPem());
        return file;
    }
}
