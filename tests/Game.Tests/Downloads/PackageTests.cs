/*
 * Drives the package manager through whole sessions against a file server: Start loads the list of
 * a version, Load fetches a bundle and gives its text, and Asked holds the paths requested since
 * the latest Start. ABRemoteState tells 0 for a path in no package, 1 for a bundle that is on disk
 * and 2 for one that has yet to be fetched. Many tests call Start a second time, because only then
 * does the manager depend on the records and files in the cache. Damage is done to these files
 * between the sessions, and the number of requests shows what was fetched again.
 */
using Game.Downloads.Packages;
using static Game.Downloads.Packages.DownloadQueue;

namespace Game.Tests.Downloads;

public sealed class PackageTests
{
    /// <summary>
    /// Arena is a package by itself, while Song and Picture travel together in the package Fair. So
    /// loading one of these two brings the other as well.
    /// </summary>
    private const string Arena = "scenes/grandfair.ab", Fair = "fair/fair.bytes", Song = "audio/fair.ab", Picture = "images/fair_1.ab";

    [Fact]
    public void WhatIsThereIsNeverAskedForAgain()
    {
        using var world = NewFair();
        Assert.True(world.Start("1"));
        Assert.Equal((0, 2, 2), (world.Packages.ABRemoteState("ui/town.ab"), world.Packages.ABRemoteState(Arena), world.Packages.ABRemoteState(Song)));
        // A path that is in no package is answered with false, and the callback is not called.
        Assert.False(world.Packages.TryLoadAssetBundle("ui/town.ab", _ => Assert.Fail("It is no package")));

        Assert.Equal("1", world.Load(Song));
        Assert.Equal("1", world.Load(Picture));
        Assert.Equal("1", world.Load(Arena));
        // Picture causes no request because Fair came with Song. Three bundles thus cost two
        // packages and the list.
        Assert.Equal(["/1/ABConfig.bytes", "/abs/" + Fair, "/abs/" + Arena], world.Asked);
        Assert.Equal([Song, Fair, Picture, Arena], world.OnDisk);
        // After unpacking, the package file stays as an empty file, so it is still among the files
        // on disk but takes no space twice.
        Assert.Equal(0, new FileInfo(world.Packages.PathToDiskPath(Fair)).Length);

        Assert.True(world.Start("1"));
        Assert.Equal(1, world.Packages.ABRemoteState(Song));
        Assert.Equal("1", world.Load(Arena));
        // The second session asks for nothing at all, not even the list, which is read from the
        // cache.
        Assert.Empty(world.Asked);
    }

    /// <summary>
    /// The second call comes while the first is still under way and joins it: both callbacks are
    /// called in order, and the two requests are the list and the bundle.
    /// </summary>
    [Fact]
    public void OneBundleIsFetchedOnceForAllWhoWantIt()
    {
        using var world = NewFair();
        world.Start("1");
        var heard = new List<string>();
        world.Packages.TryLoadAssetBundle(Arena, bundle => heard.Add("a" + PackageWorld.TextOf(bundle)));
        world.Packages.TryLoadAssetBundle(Arena, bundle => heard.Add("b" + PackageWorld.TextOf(bundle)));
        world.World.RunUntil(() => heard.Count == 2);

        Assert.Equal(["a1", "b1"], heard);
        Assert.Equal(2, world.Asked.Length);
    }

    /// <summary>
    /// Three damaged answers are made good by the fourth. With four the manager gives up, answers
    /// null and leaves the bundle as not fetched.
    /// </summary>
    [Theory]
    [InlineData(3, "1")]
    [InlineData(4, null)]
    public void ADamagedPackageIsFetchedFourTimes(int damaged, string? text)
    {
        using var world = NewFair();
        world.Start("1");
        // Empties the list of errors, so that the check below sees only those of the download.
        world.World.TakeErrors();
        world.Server.Misbehave(new() { Damages = true }, "/abs/" + Arena, damaged);

        Assert.Equal(text, world.Load(Arena));

        Assert.Equal(4, world.Asked.Count(path => path == "/abs/" + Arena));
        // The repeated tries are silent; an error is logged only when the last one has failed.
        Assert.Equal(text is null ? ["请求加载资源失败:90\ncrc validate failed"] : [], world.World.TakeErrors());
        Assert.Equal(text is null ? 2 : 1, world.Packages.ABRemoteState(Arena));
    }

    /// <summary>How much is left of the file of a bundle that counts as there; -1: not even the file.</summary>
    [Theory]
    [InlineData(Arena, -1)]
    [InlineData(Arena, 100)]
    [InlineData(Song, -1)]
    [InlineData(Song, 100)]
    public void WhatIsLostOrDamagedOnDiskComesAgain(string path, int length)
    {
        using var world = NewFair();
        world.Start("1");
        world.Load(path);
        // The new session knows the bundle only from the records, which still call it present when
        // the file is damaged next.
        world.Start("1");
        var file = world.Packages.PathToDiskPath(path);
        if (length < 0) File.Delete(file);
        else File.WriteAllBytes(file, File.ReadAllBytes(file)[..length]);

        Assert.Equal("1", world.Load(path));
        // The cached list is still good, so the one request is for the package. For Song that is
        // the whole of Fair.
        Assert.Single(world.Asked);
        Assert.True(world.Start("1"));
        Assert.Equal("1", world.Load(path));
        Assert.Empty(world.Asked);
    }

    /// <summary>The bundle opens, but what stands in it can't be read.</summary>
    [Theory]
    [InlineData(Arena)]
    [InlineData(Song)]
    public void WhatIsDamagedInsideComesWithTheNextStart(string path)
    {
        using var world = NewFair();
        world.Start("1");
        world.Load(path);
        world.Start("1");
        var file = world.Packages.PathToDiskPath(path);
        var content = File.ReadAllBytes(file);
        // This signature begins the directory of a zip file. The byte before it is the last of the
        // content, so the archive still opens, but what it holds is spoiled.
        content[content.AsSpan().IndexOf("PK\x01\x02"u8) - 1] ^= 0xFF;
        File.WriteAllBytes(file, content);
        // In this session the bundle yields nothing; it is fetched again only after the next
        // Start.
        Assert.Null(world.Load(path));

        world.Start("1");
        Assert.Equal("1", world.Load(path));
        Assert.Single(world.Asked);
        world.Start("1");
        Assert.Equal("1", world.Load(path));
        Assert.Empty(world.Asked);
    }

    [Fact]
    public void APackageIsThereAlsoWhenThatCannotBeWrittenDown()
    {
        using var world = NewFair();
        world.Start("1");
        world.World.TakeErrors();
        // A folder with the name of the temporary file makes writing the flags fail. The package
        // must still count as present in this session, with one error logged.
        Directory.CreateDirectory(Path.Combine(world.Cache, "downloaded_flags.bytes.new"));

        Assert.Equal("1", world.Load(Arena));
        Assert.Equal(1, world.Packages.ABRemoteState(Arena));
        Assert.Single(world.World.TakeErrors());
    }

    /// <summary>
    /// Imitates two games that share a cache. This one starts with flags that don't know Arena, and
    /// then the newer flags are put back as if the other game had just written them. When Song is
    /// recorded, Arena must be kept and not overwritten with what was known at the start.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatAnotherGameHasFetchedStaysThere(bool isSongLost)
    {
        using var world = NewFair();
        world.Start("1");
        if (isSongLost) world.Load(Song);
        var flags = Path.Combine(world.Cache, "downloaded_flags.bytes");
        var before = File.ReadAllBytes(flags);
        world.Load(Arena);
        var after = File.ReadAllBytes(flags);
        File.WriteAllBytes(flags, before);
        world.Start("1");
        File.WriteAllBytes(flags, after);
        // Here Song is already in the flags, but its file is gone, so it has to be fetched and
        // recorded anew.
        if (isSongLost) File.Delete(world.Packages.PathToDiskPath(Song));
        world.Load(Song);
        world.Start("1");
        Assert.Equal((1, 1), (world.Packages.ABRemoteState(Arena), world.Packages.ABRemoteState(Song)));
    }

    /// <summary>
    /// While the failure handler holds the retry, the callback given with the load is not called.
    /// Calling the retry later continues the same load and answers that callback.
    /// </summary>
    [Fact]
    public void AfterAFailureTheCallerMayTryAgain()
    {
        using var world = NewFair();
        world.Start("1");
        Action? retry = null;
        world.Packages.OnLoadAssetBundleFailed = (_, _, _, again) => retry = again;
        world.Server.Misbehave(new() { Status = 503 });
        string? text = null;
        // The word "none" stands for an empty answer, so the wait at the end stops in that case
        // too and the comparison fails clearly.
        world.Packages.TryLoadAssetBundle(Arena, bundle => text = PackageWorld.TextOf(bundle) ?? "none");
        world.World.RunUntil(() => retry is not null);
        Assert.Null(text);

        world.Server.Behave();
        retry!();
        world.World.RunUntil(() => text is not null);
        Assert.Equal("1", text);
    }

    [Fact]
    public void ADownloadGoesOnAfterARestart()
    {
        using var world = NewFair();
        world.Start("1");
        // The low speed leaves Arena unfinished when the session is started anew.
        world.Packages.Speed = 100;
        world.Packages.TryLoadAssetBundle(Arena, null);
        var part = new FileInfo(world.Packages.PathToDiskPath(Arena) + ".cache");
        // A FileInfo keeps the values it has once read, so each tick makes a new one.
        world.World.RunUntil(() => new FileInfo(part.FullName) is { Exists: true, Length: > 0 });

        world.Start("1");
        Assert.Equal("1", world.Load(Arena));
        // The first request of the new session is already the one for Arena, as the list comes
        // from the cache, and it starts where the part ends.
        Assert.StartsWith("bytes=", world.Server.Requests[0].Range);
    }

    /// <summary>
    /// Version 2 changes Arena, adds new.ab and leaves Fair and old.ab as they were. Only the old
    /// Arena may leave the disk, and only Arena and new.ab may need fetching.
    /// </summary>
    [Fact]
    public void ANewVersionKeepsWhatHasNotChanged()
    {
        using var world = NewFair();
        world.PutSingle("new.ab");
        world.PutPacked(Fair, "1", Song, Picture);
        world.PutSingle(Arena, "2");
        world.PutSingle("old.ab");
        world.Publish("2");
        world.Start("1");
        foreach (var path in (string[])[Arena, Song, "old.ab"]) world.Load(path);
        var changes = 0;

        world.World.Start();
        world.Packages.OnVersionChanged = () => changes++;
        Assert.True(world.Start("2"));

        Assert.Equal([Song, Fair, Picture, "old.ab"], world.OnDisk);
        Assert.Equal((2, 1, 1, 2), (State(Arena), State(Song), State("old.ab"), State("new.ab")));
        Assert.Equal("2", world.Load(Arena));
        Assert.True(world.Start("2"));
        // The new list and the new Arena were both stored, so a second start of the version needs
        // no request.
        Assert.Empty(world.Asked);

        int State(string path) => world.Packages.ABRemoteState(path);
    }

    /// <summary>The program ends when the old files have gone and the new records are not written yet.</summary>
    [Fact]
    public void WhatAnInterruptedVersionChangeDeletedIsFetchedAgain()
    {
        // The obstacle is a folder in the place of the temporary list file. It appears when the
        // console tells of the version change, so the start gets past the deletion and then fails
        // to write the list.
        using var world = NewFair();
        world.PutSingle(Arena, "2");
        world.PutPacked(Fair, "1", Song, Picture);
        world.Publish("2");
        world.Start("1");
        foreach (var path in (string[])[Arena, Song]) world.Load(path);

        var obstacle = Path.Combine(world.Cache, "ABConfig.bytes.new");
        GameConsole.Written += End;
        Assert.False(world.Start("2"));
        // The event is static and would otherwise call End in the next start, and in other tests
        // as well.
        GameConsole.Written -= End;
        Directory.Delete(obstacle, recursive: true);

        Assert.True(world.Start("2"));
        // The records must not claim files that were deleted, so all three bundles have to load,
        // Arena with its new content.
        Assert.Equal(("2", "1", "1"), (world.Load(Arena), world.Load(Song), world.Load(Picture)));

        void End(MessageKind kind, string text, EngineObject? about)
        {
            // The file inside keeps the folder from being removed or replaced as an empty one.
            if (text.StartsWith("版本变化")) File.WriteAllText(Path.Combine(Directory.CreateDirectory(obstacle).FullName, "x"), "");
        }
    }

    /// <summary>The file, how much of it is left or what has become of it, and the state of a package that was there.</summary>
    [Theory]
    [InlineData("downloaded_flags.bytes", "5", 2)]
    [InlineData("downloaded_version_names.bytes", "2", 1)]
    [InlineData("ABConfig.bytes", "9", 1)]
    [InlineData("ABConfig.bytes", "zeros", 1)]
    [InlineData("ABConfig.bytes", "another letter", 1)]
    [InlineData("version.txt", "0", 1)]
    public void ADamagedRecordDoesNotStopTheStart(string file, string damage, int state)
    {
        using var world = NewFair();
        world.Start("1");
        world.Load(Arena);
        var path = Path.Combine(world.Cache, file);
        var content = File.Exists(path) ? File.ReadAllBytes(path) : [];
        // A number is the length that is left. The last case raises one letter, "scenes" to
        // "tcenes", so the list keeps its length and form but names a wrong path.
        if (int.TryParse(damage, out var length)) content = content[..length];
        else if (damage == "zeros") Array.Clear(content);
        else content[content.AsSpan().IndexOf("scenes/grandfair"u8)]++;
        File.WriteAllBytes(path, content);

        Assert.True(world.Start("1"));

        // Only the loss of the flags makes the manager forget the bundle. With the other files
        // damaged it stays at 1, and in each case it can be loaded.
        Assert.Equal(state, world.Packages.ABRemoteState(Arena));
        Assert.Equal("1", world.Load(Arena));
    }

    /// <summary>The preferences, which know the list's sum, are lost together with it.</summary>
    [Fact]
    public void AListThatNobodyCanCheckIsRenewedBesideTheGame()
    {
        // The key under which the preferences keep the checksum of the cached list.
        const string sum = "package-list-sum ABConfig.bytes";
        using var world = NewFair();
        world.Start("1");
        Preferences.Remove(sum);
        Preferences.Save();
        var path = Path.Combine(world.Cache, "ABConfig.bytes");
        var content = File.ReadAllBytes(path);
        content[content.AsSpan().IndexOf("scenes/grandfair"u8)]++;
        File.WriteAllBytes(path, content);

        world.Start("1");
        // Without the sum the changed letter can't be noticed, so the list is used as it is and
        // Arena is unknown in this session.
        Assert.False(world.Packages.IsInRemotePackage(Arena));
        // The sum returns when the list has been fetched again in the background. The new list
        // serves from the next start on.
        world.World.RunUntil(() => Preferences.Has(sum));
        world.Start("1");
        Assert.Equal("1", world.Load(Arena));
    }

    /// <summary>
    /// Each of these roots gives a failed start with one error, and since no list is loaded, Arena
    /// is in no package.
    /// </summary>
    [Theory]
    [InlineData("http://fair.example", false)]
    [InlineData("", false)]
    [InlineData("file:///tmp", false)]
    public void OnlyTrustedServersAreAsked(string root, bool isTaken)
    {
        using var world = NewFair();
        Assert.Equal(isTaken, world.Start("1", root));
        Assert.Single(world.World.TakeErrors());
        Assert.Equal(0, world.Packages.ABRemoteState(Arena));
    }

    /// <summary>
    /// Version 3 was never published, and the next list breaks off after 9 bytes. Both starts must
    /// answer false instead of waiting forever, and neither may hinder the good start that follows.
    /// </summary>
    [Fact]
    public void AMissingListEndsInAnAnswer()
    {
        using var world = NewFair();
        Assert.False(world.Start("3"));
        world.Server.Misbehave(new() { EndsAfter = 9 }, times: 1);
        Assert.False(world.Start("1"));
        Assert.True(world.Start("1"));
    }

    [Fact]
    public void UrgentPackagesHoldTheOthersBack()
    {
        using var world = new PackageWorld();
        PackageInfo[] packages = [.. Enumerable.Range(0, 4).Select(i => world.PutSingle(i + ".ab"))];
        world.Publish("1");
        world.Start("1");
        // So slow a speed keeps the packages unfinished while the queues are looked at.
        world.Packages.Speed = 10;
        var policy = world.Packages.QueueManager!.Policy;
        PackageDownloadHandlerProxy[] proxies = [.. packages.Select(package => new PackageDownloadHandlerProxy(world.Packages.GetPackageByPath(package.Path)!))];
        foreach (var proxy in proxies) proxy.Start();
        // Three of the four packages run side by side and one waits. The queue itself is
        // unlimited, as its speed is int.MaxValue.
        Assert.Contains("state:Downloading,parallel:3,speed:2147483647,total:1,downloading:3", world.Packages.GetDebugInfo());

        string? text = null;
        world.Packages.TryLoadAssetBundle("0.ab", bundle => text = PackageWorld.TextOf(bundle));
        // A bundle that is wanted at once goes to the load queue, and the other two queues pause
        // as long as that one works.
        Assert.Equal((QueueState.Downloading, QueueState.Paused, QueueState.Paused), (policy.LoadQueue.State, policy.NormalQueue.State, policy.SilentQueue.State));

        world.Packages.Speed = 0;
        world.World.RunUntil(() => text is not null);
        world.World.RunUntil(() => packages.All(package => world.Packages.IsABDownloaed(package.Path)));
        // The last package is recorded before the queues have noticed their end, so they get two
        // more frames to become idle.
        world.World.RunFrames(2);
        Assert.Equal((QueueState.Idle, QueueState.Idle, QueueState.Idle), (policy.LoadQueue.State, policy.NormalQueue.State, policy.SilentQueue.State));
    }

    [Fact]
    public void ACancelledPackageIsNotTriedAgain()
    {
        using var world = NewFair();
        world.Start("1");
        world.Server.Misbehave(new() { Status = 503 });
        var answers = 0;
        // A null bundle counts 1 and a real one 100, so the sum tells both how often and with what
        // the callback was called.
        world.Packages.TryLoadAssetBundle(Arena, bundle => answers += bundle == null ? 1 : 100);
        world.World.RunUntil(() => world.Asked.Length == 2);
        // Waits until the failed attempt has ended, so that the cancelling falls into the time
        // before the next try.
        world.World.RunUntil(() => world.Packages.GetDebugInfo().Contains("state:Completed"));

        world.Packages.TryCancleLoadAssetBundle(Arena);
        Assert.Equal(1, answers);
        // Gives a retry that was not dropped 90 frames to show itself as a third request.
        world.World.RunFrames(90);
        Assert.Equal(2, world.Asked.Length);

        world.Server.Behave();
        Assert.Equal("1", world.Load(Arena));
    }

    /// <summary>
    /// StopAll answers the waiting callback with null and empties the load queue before it returns.
    /// The bundle must then be free to be asked for again.
    /// </summary>
    [Fact]
    public void AfterAllWasStoppedTheSamePackageComesAgain()
    {
        using var world = NewFair();
        world.Start("1");
        world.Packages.Speed = 100;
        var answers = 0;
        world.Packages.TryLoadAssetBundle(Arena, bundle => answers += bundle == null ? 1 : 100);
        world.World.RunUntil(() => world.Asked.Length == 2);

        world.Packages.StopAll();
        Assert.Equal((1, QueueState.Idle), (answers, world.Packages.QueueManager!.Policy.LoadQueue.State));
        world.Packages.Speed = 0;
        Assert.Equal("1", world.Load(Arena));
    }

    /// <summary>
    /// The file names are the indexes into priorities, so the digit after "/abs/" leads from a
    /// request back to its priority. The child group counts too: five packages and the song make 6.
    /// </summary>
    [Fact]
    public void AGroupAsksForTheImportantFirst()
    {
        using var world = new PackageWorld();
        int[] priorities = [1, 5, 3, 5, 2];
        PackageInfo[] packages = [.. priorities.Select((priority, i) => world.PutSingle($"{i}.ab", priority: priority))];
        var child = world.PutGroup("fair", packages).AddGroup("music");
        child.AbList.Add(world.PutSingle("song.ab"));
        world.Publish("1");
        world.Start("1");
        var group = world.Packages.GetGroup("fair")!;
        Assert.Equal("music", world.Packages.GetGroupByPath("fair/music")!.Name);
        // A single name is no path here; a group at the top is found with GetGroup.
        Assert.Null(world.Packages.GetGroupByPath("fair"));
        Assert.False(world.Packages.IsGroupDownloaded("fair"));
        var isDone = false;
        group.OnCompleted = () => isDone = true;

        group.Start();
        for (var asked = 1; asked <= 3; asked++)
        {
            world.World.RunFrames();
            // One request is the list, and each frame may add no more than two packages: at most
            // 3, 5 and 7 after the three frames.
            Assert.InRange(world.Asked.Length, 0, 1 + 2 * asked);
        }
        world.World.RunUntil(() => isDone);

        int[] order = [.. world.Asked.Skip(1).Where(path => !path.Contains("song")).Select(path => priorities[path["/abs/".Length] - '0'])];
        // Requests that run side by side may reach the server in another order, so the two
        // important ones need only be among the first three.
        Assert.Equal([5, 5], order[..3].Where(priority => priority == 5));
        Assert.True(world.Packages.IsGroupDownloaded("fair"));
        Assert.Equal((6, 1f), (group.DownloadedCount, group.Progress));
    }

    /// <summary>
    /// The bad package has the higher priority and comes first. By default its failure stops the
    /// group; with the method None the error is reported again, but the group goes on and
    /// completes.
    /// </summary>
    [Fact]
    public void AGroupStopsAtAFailureOrGoesOnWithTheOthers()
    {
        using var world = new PackageWorld();
        world.PutGroup("fair", world.PutSingle("bad.ab", priority: 9), world.PutSingle("good.ab"));
        world.Publish("1");
        world.Start("1");
        // Without retries each run of the group uses up one of the two faulty answers.
        world.Packages.RetryTimes = 0;
        world.Server.Misbehave(new() { Status = 500 }, "/abs/bad.ab", 2);
        var (errors, isDone) = (new List<string>(), false);

        world.Packages.TryLoadGroup("fair", () => isDone = true, (code, _, path, _) => errors.Add($"{path} {code}"));
        world.World.RunUntil(() => errors.Count == 1);
        world.World.RunFrames(30);
        Assert.False(isDone);

        var group = world.Packages.GetGroup("fair")!;
        group.ErrorHandMethod = PackageGroup.DownloadFileErrorHandMethod.None;
        group.Start();
        world.World.RunUntil(() => isDone);
        Assert.Equal(["bad.ab 10", "bad.ab 10"], errors);
    }

    [Fact]
    public void AnEmptiedCacheHoldsNothing()
    {
        using var world = NewFair();
        world.Start("1");
        world.Load(Arena);
        // The list stays in memory, so the bundle can be fetched again without another start.
        world.Packages.ClearCache();
        Assert.Equal(2, world.Packages.ABRemoteState(Arena));
        Assert.Equal("1", world.Load(Arena));
    }

    /// <summary>Its path leaves no name for the folder into which it is unpacked.</summary>
    [Fact]
    public void APackedPackageNeedsItsEnding()
    {
        // The package is named .zip instead of .bytes. It arrives but can't be unpacked, and
        // neither the package nor a part of its content may stay on disk.
        using var world = new PackageWorld();
        world.PutPacked("fair.zip", "1", Song);
        world.Publish("1");
        world.Start("1");
        Assert.Null(world.Load(Song));
        var errors = string.Join('\n', world.World.TakeErrors());
        Assert.Contains("请求加载资源失败:81", errors);
        Assert.Contains("fair.zip cannot be unpacked: ", errors);
        Assert.Empty(world.OnDisk);
    }

    [Fact]
    public void ABatchCountsBeyondTwoGigabytes()
    {
        using var world = new PackageWorld();
        var batch = new BatchDownloadPackageListener("all");
        foreach (var path in (string[])["a", "b"]) batch.Add(new(new SingleABPackageInfo { Path = path, Size = int.MaxValue }));
        // Twice 2,147,483,647 is 4,294,967,294, which an int can't hold, so the sum has to be a
        // long.
        Assert.Equal(2L * int.MaxValue, batch.TotalDonwloadLength);
    }

    /// <summary>
    /// DownloadedLength covers only what is under way: a finished package leaves it and adds to
    /// DownloadedCount instead.
    /// </summary>
    [Fact]
    public void ABatchCountsOnlyWhatIsComingNow()
    {
        using var world = new PackageWorld();
        PackageInfo[] packages = [world.PutSingle("a.ab", "1"), world.PutSingle("b.ab", new string('b', 9000)), world.PutSingle("c.ab", new string('c', 90))];
        world.Publish("1");
        world.Start("1");
        // The package b.ab comes twice. The bytes of its damaged first try must not be added to
        // those of the second, or the length would exceed the package's size of the range check.
        world.Server.Misbehave(new() { Damages = true }, "/abs/b.ab", 1);
        var batch = new BatchDownloadPackageListener("all");
        PackageDownloadHandlerProxy[] proxies = [.. packages.Select(package => new PackageDownloadHandlerProxy(world.Packages.GetPackageByPath(package.Path)!))];
        foreach (var proxy in proxies) batch.Add(proxy);

        foreach (var proxy in proxies)
        {
            proxy.Start();
            world.World.RunUntil(() =>
            {
                Assert.InRange(batch.DownloadedLength, 0, proxy.Package!.Size);
                return world.Packages.IsDownloaded(proxy.Package);
            });
        }
        Assert.Equal((3, 0), (batch.DownloadedCount, batch.DownloadedLength));

        world.Packages.ClearCache();
        world.Packages.Speed = 100;
        var given = new PackageDownloadHandlerProxy(world.Packages.GetPackageByPath("b.ab")!);
        batch = new("given up");
        batch.Add(given);
        given.Start();
        world.World.RunUntil(() => batch.DownloadedLength > 0);
        given.Stop();
        // Stopping takes the bytes out of the sum at once, without a further tick.
        Assert.Equal(0, batch.DownloadedLength);
    }

    /// <summary>
    /// Loads that begin between the two calls belong to the sample. It completes after it was
    /// closed, when both packages have arrived.
    /// </summary>
    [Fact]
    public void ASampleTellsWhenAllOfItIsThere()
    {
        using var world = NewFair();
        world.Start("1");
        var isDone = false;
        var sample = world.Packages.BeginSampleLoadAbs("fair");
        sample.OnCompleted += () => isDone = true;
        world.Packages.TryLoadAssetBundle(Arena, null);
        world.Packages.TryLoadAssetBundle(Song, null);
        world.Packages.EndSampleLoadAbs("fair");

        world.World.RunUntil(() => isDone);
        Assert.Equal((2, 2), (sample.DownloadedCount, sample.TotalCount));
    }

    [Fact]
    public void WithoutADiskBundlesComeFromTheLineEachTime()
    {
        using var world = NewFair();
        // The world is started by hand because these settings must stand before the list is
        // loaded.
        world.World.Start();
        (world.Packages.SaveToLocalDisk, world.Packages.UseWWWRequest) = (false, true);
        (world.Packages.RemoteURLRoot, world.Packages.Version) = (world.Server.Url, "1");
        bool? isGood = null;
        world.Packages.InitFromHttpConfig(answer => isGood = answer);
        world.World.RunUntil(() => isGood is not null);

        Assert.Equal("1", world.Load(Arena));
        // The bundle was delivered but not kept, so it still counts as one to be fetched, and no
        // cache folder is made.
        Assert.Equal(2, world.Packages.ABRemoteState(Arena));
        Assert.False(Directory.Exists(world.Cache));
    }

    /// <summary>
    /// Without an address Init answers before it returns and asks the server for nothing. A later
    /// Init with an address, a version and a packer loads the list as usual.
    /// </summary>
    [Fact]
    public void TheLauncherSaysWhereThePackagesAre()
    {
        using var world = NewFair();
        var answers = 0;
        PackageManager.Init(new(), false, () => answers++);
        Assert.Equal((1, 0), (answers, world.Asked.Length));
        Assert.False(world.Packages.IsInRemotePackage(Arena));

        PackageManager.Init(new() { Address = world.Server.Url, Version = "1", Packer = RemotePacker.Default }, false, () => answers++);
        world.World.RunUntil(() => answers == 2);
        Assert.Equal("1", world.Load(Song));
    }

    /// <summary>
    /// Publishes version 1 with all four bundles but starts nothing, so a test can still change the
    /// server or publish a second version first.
    /// </summary>
    private static PackageWorld NewFair()
    {
        var world = new PackageWorld();
        world.PutSingle(Arena);
        world.PutPacked(Fair, "1", Song, Picture);
        world.PutSingle("old.ab");
        world.Publish("1");
        return world;
    }
}
