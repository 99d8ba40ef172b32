/*
 * Checks the helpers beneath the updater one by one: guards that delay or drop calls, timers, zip
 * archives, downloads in pieces, and the reading and signing of service data. The frames of a
 * TestWorld drive the clock, thirty to a second, so the times in the cases are game time and pass
 * quickly. Files live in the world's folder, and only the download test starts a server.
 */
using System.IO.Compression;
using SampleServer.Files;
using VantaSpace;

namespace Game.Tests.StartUp.Update;

public sealed class UpdateHelperTests : IDisposable
{
    private readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    /// <param name="callAt">When the calls come, in seconds.</param>
    /// <param name="ranAt">"n@seconds" for each call that ran.</param>
    [Theory]
    [InlineData("throttle 1", "10 10.5 11.2 12.5", "0@10 3@12.5")]
    [InlineData("serial 3", "1 1 1", "0@1 1@4 2@7")]
    [InlineData("serial 3", "1 8", "0@1 1@8")]
    [InlineData("last 1", "1 1.4 1.8", "2@2.8")]
    [InlineData("first 1", "1 1.4 1.8", "0@1 2@2.8")]
    [InlineData("first 1", "1", "0@1")]
    public void Guards_choose_when_a_call_runs(string guard, string callAt, string ranAt)
    {
        var ran = new List<string>();
        // The throttle drops the call at 11.2 although the last run was at 10, because the dropped
        // call at 10.5 began the second anew. The serial guard drops nothing and spaces runs three
        // seconds apart. The debounce runs the last call one second after it came, 1.8 + 1 = 2.8;
        // with first set it also runs the first at once, but a lone call only once.
        Action<Action> run = guard switch
        {
            "throttle 1" => new Throttle(1).Execute,
            "serial 3" => new SerialExecute(3).Execute,
            "last 1" => new DebounceOf(false).Run,
            _ => new DebounceOf(true).Run,
        };
        var due = callAt.Split(' ').Select(double.Parse).ToList();
        // Fifteen seconds, enough for the latest expected run at 12.5.
        for (var (frame, next) = (1, 0); frame <= 30 * 15; frame++)
        {
            world.RunFrames();
            // Makes every call that is due in this frame, so "1 1 1" arrives together. The 0.01
            // allows for rounding in the sum of frame times.
            for (; next < due.Count && Clock.RealNow >= due[next] - 0.01; next++)
            {
                // The lambda needs its own copy: a delayed call runs after next has moved on and
                // would report a wrong number.
                var call = next;
                run(() => ran.Add($"{call}@{Math.Round(Clock.RealNow, 1)}"));
            }
        }
        Assert.Equal(ranAt.Split(' '), ran);
    }

    /// <summary>
    /// A looping timer first fires after delay plus interval: 2 + 5 = 7, then 12 and 17. One that
    /// doesn't loop fires once after the delay, whatever times and interval say. With -1 there is
    /// no limit, and the run of 20 seconds ends before the third firing at 24.
    /// </summary>
    [Theory]
    [InlineData(true, 3, 2, 5, "7 12 17")]
    [InlineData(false, 9, 2, 5, "2")]
    [InlineData(true, -1, 0, 8, "8 16")]
    public void Entities_fire_as_often_as_they_should(bool isLoop, int times, int delay, int interval, string firedAt)
    {
        VantaTimmer.Instance.StartTimmer();
        var fired = new List<double>();
        // Rounded down because a timer fires in the first frame at or after its time.
        VantaTimmer.Instance.AddTimmer(new(() => fired.Add(Math.Floor(Clock.Now)), isLoop, times, delay, interval, false));
        world.RunFrames(30 * 20);
        Assert.Equal(firedAt.Split(' ').Select(double.Parse), fired);
    }

    /// <summary>
    /// A backslash counts as a separator, so the first name lands in x/y.txt. A name that leads out
    /// of the folder refuses the archive as a whole: even good.txt, which stands before it, must
    /// not be there afterwards.
    /// </summary>
    [Theory]
    [InlineData(@"x\y.txt", true)]
    [InlineData("../x", false)]
    [InlineData("/x", false)]
    public void Archives_unpack_below_their_folder_or_not_at_all(string name, bool isGood)
    {
        var file = Path.Combine(world.Folder, "in", "list.zip");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // The block closes the archive before it is unpacked, since its directory is written only
        // then.
        using (var archive = ZipFile.Open(file, ZipArchiveMode.Create))
        {
            foreach (var entry in (string[])["good.txt", name])
            {
                // Closed at the end of each round, because an archive being created allows only
                // one open entry at a time.
                using var writer = new StreamWriter(archive.CreateEntry(entry).Open());
                writer.Write(new string('x', 1_000_000));
            }
        }
        string? folder = null, error = null;
        var progress = new List<long>();
        VantaZipHelper.Instance.UnZipFiles([file], true, (done, _) => progress.Add(done), path => folder = path, text => error = text);
        // Exactly one outcome is expected, but the wait ends on either, so a wrong one shows up in
        // the checks below.
        world.RunUntil(() => folder is not null || error is not null);
        Assert.Equal(isGood ? null : "解压文件出错！", error);
        Assert.Equal(isGood, File.Exists(Path.Combine(world.Folder, "in", "list", "good.txt")));
        if (!isGood) return;
        Assert.Equal(1_000_000, new FileInfo(Path.Combine(folder!, "x", "y.txt")).Length);
        Assert.Equal(progress.Order(), progress);
        // Needed beside the order check, which an empty list would pass.
        Assert.NotEmpty(progress);
    }

    [Fact]
    public void Zipped_folders_come_back_whole()
    {
        var source = Directory.CreateDirectory(Path.Combine(world.Folder, "source", "deep")).Parent!.FullName;
        File.WriteAllText(Path.Combine(source, "a.txt"), "a");
        File.WriteAllText(Path.Combine(source, "deep", "b.txt"), "new");
        ZipHelper.ZipFileDirectory(source, Path.Combine(world.Folder, "all.zip"));
        var target = Directory.CreateDirectory(Path.Combine(world.Folder, "target", "deep")).Parent!.FullName;
        File.WriteAllText(Path.Combine(target, "deep", "b.txt"), "old");
        // Without overwriting, missing files are added and the existing b.txt keeps its old text.
        // The second unpacking replaces it.
        ZipHelper.UnZip(Path.Combine(world.Folder, "all.zip"), target, null, overWrite: false);
        Assert.Equal(("a", "old"), (File.ReadAllText(Path.Combine(target, "a.txt")), File.ReadAllText(Path.Combine(target, "deep", "b.txt"))));
        ZipHelper.UnZipBytes(File.ReadAllBytes(Path.Combine(world.Folder, "all.zip")), target, null, overWrite: true);
        Assert.Equal("new", File.ReadAllText(Path.Combine(target, "deep", "b.txt")));
    }

    /// <summary>
    /// Starts from nothing, goes on from 1,500,000 bytes, and does the same with a server that
    /// sends the whole file regardless of the range asked for. The result must be the same 3 MB
    /// each time.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1_500_000, false)]
    [InlineData(1_500_000, true)]
    public void A_large_file_comes_in_pieces(int present, bool ignoresRanges)
    {
        using var server = new FileServer();
        var content = new byte[3 << 20];
        new Random(1).NextBytes(content);
        server.Answer("/large", _ => content);
        if (ignoresRanges) server.Misbehave(new() { IgnoresRanges = true });
        var file = Path.Combine(world.Folder, "deep", "large");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, content[..present]);

        string? saved = null;
        var (begun, told, pieces) = ((long)present, 0L, new List<long>());
        // Called when a piece is done and more is to come. It notes how many bytes that piece
        // brought, the last reported size minus the length at its start, and asks for the next
        // one.
        void GoOn(string url, string path, VantaNetwork.OnProgress? p, VantaNetwork.OnSuc? s, VantaNetwork.OnError? e, VantaNetwork.OnContinue? c)
        {
            pieces.Add(told - begun);
            begun = new FileInfo(path).Length;
            VantaNetwork.Instance.DownloadBreakpoint(url, path, p, s, e, c);
        }
        VantaNetwork.Instance.DownloadBreakpoint(server.Url + "/large", file, (size, _) => told = size, path => saved = path, null, GoOn);
        world.RunUntil(() => saved is not null);
        Assert.Equal(content, File.ReadAllBytes(file));
        // The last piece ends in the success callback and is not in the list, so the lower limit
        // of 1 MB does not apply to it.
        Assert.All(pieces, static piece => Assert.InRange(piece, 1 << 20, 3 << 20));
    }

    /// <summary>
    /// The status may be text or a number. An empty array in place of data gives a good answer
    /// without data. If data is missing or the text is no JSON, the answer is a failure with status
    /// 0, yet its Data is not null.
    /// </summary>
    [Theory]
    [InlineData("""{"status":"1","msg":"m","data":{}}""", 1, "m", true)]
    [InlineData("""{"status":1,"msg":"m","data":[]}""", 1, "m", false)]
    [InlineData("""{"status":1,"msg":"m"}""", 0, "数据解析错误", true)]
    [InlineData("<html>", 0, "数据解析错误", true)]
    public void Answers_of_the_service_are_always_read(string text, int status, string message, bool hasData)
    {
        var answer = VantaNetworkBean.Parse(text);
        Assert.Equal((status, message, hasData), (answer.Status, answer.Msg, answer.Data is not null));
    }

    [Fact]
    public void Parameters_are_signed_in_the_order_of_their_keys()
    {
        // The entry named sign is left out, values are URL-decoded, pairs are joined in key order,
        // and the secret follows without a separator.
        var expected = VantaUtils.MD5("a=1&b=x ysecret");
        Assert.Equal(expected, VantaUtils.GetSign(new Dictionary<string, object> { ["sign"] = "no", ["b"] = "x%20y", ["a"] = 1 }, "secret"));
        Assert.Equal("plain text", VantaUtils.Base64Decode("cGxhaW4gdGV4dA"));
        // Text that is no Base64 gives an empty text instead of an exception.
        Assert.Equal("", VantaUtils.Base64Decode("?"));
    }

    /// <summary>
    /// Letters are compared without case first, and a lower-case letter wins a tie. Underscore and
    /// hyphen come before digits, digits before letters, and a shorter key before its extensions.
    /// Digits count one by one, so id10 stands before id2. The order matters because the signature
    /// is taken over the joined pairs.
    /// </summary>
    [Theory]
    [InlineData("B a", "a B")]
    [InlineData("appVersion appid", "appid appVersion")]
    [InlineData("aB a_c", "a_c aB")]
    [InlineData("b A a B ab AB aB Ab", "a A ab aB Ab AB b B")]
    [InlineData("id2 id10 ids id id_2 id-1", "id id_2 id-1 id10 id2 ids")]
    public void Keys_sort_as_the_peers_sort_them(string keys, string sorted) =>
        Assert.Equal(sorted, string.Join(' ', VantaUtils.DictionaryOrder(keys.Split(' ').ToDictionary(key => key, _ => (object)"")).Select(entry => entry.Key)));

    /// <summary>
    /// Gives Debounce, which takes its delay with each call, the same shape as the other guards.
    /// One instance is kept, since it has to remember earlier calls.
    /// </summary>
    private sealed class DebounceOf(bool first)
    {
        private readonly Debounce debounce = new(first);
        public void Run(Action action) => debounce.Execute(action, 1);
    }
}
