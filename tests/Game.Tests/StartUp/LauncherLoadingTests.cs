/*
 * Drives the launcher's loading window from its first question to the update service up to the
 * Main scene, with a file server and an update service running behind it. A test that needs an
 * update lays out a version with Offer, opens the start world, runs frames until a question or the
 * Main scene appears, and presses buttons by their path in the window. The service's address
 * reaches the game only as the host's answer to getNewDynamicUrl, so the constructor sets it
 * before a test calls Open. xUnit makes a new instance for each case, so folder, server and world
 * are not shared between cases.
 */
using System.Security.Cryptography;
using Engine.Assets;
using SampleServer.Files;
using SampleServer.Update;

namespace Game.Tests.StartUp;

public sealed class LauncherLoadingTests : IDisposable
{
    private readonly string versions = Directory.CreateTempSubdirectory("versions").FullName;
    private readonly StartWorld start = new();
    private readonly FileServer server = new();

    public LauncherLoadingTests() => start.Host.Answers["getNewDynamicUrl"] = ("get_new_dynamic_url", new UpdateService(server, versions).Url);

    public void Dispose()
    {
        // The game stops before the server it talks to, and the folder goes last because the
        // update service was given it.
        start.Dispose();
        server.Dispose();
        Directory.Delete(versions, recursive: true);
    }

    /// <summary>
    /// The limit is 5 × 1024 × 1024 = 5,242,880 bytes: exactly that much asks, one byte less does
    /// not. With size 0 the list is empty, so nothing is fetched and the steps -1999 and -2000 are
    /// missing.
    /// </summary>
    [Theory]
    [InlineData(0, null, "-1995 -1996 -1997")]
    [InlineData(5_242_879, null, "-1995 -1996 -1997 -1999 -2000")]
    [InlineData(5_242_880, "5MB", "-1995 -1996 -1997 -1999 -2000")]
    public void Asks_before_a_large_update_only(int size, string? asked, string steps)
    {
        Offer(size);
        start.Open(l => l.IsOnlyDynamicUpdate = true);
        // Waits for whichever comes first, as the cases that ask nothing go straight on to Main.
        start.World.RunUntil(() => start.Question() is not null || Scene.Find("Main") != null);
        // Without a question the comparison with true gives false, so one line covers both kinds
        // of case.
        Assert.Equal(asked is not null, start.Question()?.Contains($"<color=#b23939>{asked}</color>") == true);
        if (asked is not null)
        {
            Assert.True(start.Window!.isShowUpdateConfirm);
            start.Press("Op/Btn_Sure");
            Assert.True(start.IsShown("content2"));
            // No frame has run since the press, so the counter still stands at 0B.
            Assert.Equal("<color=#41ea91>0B</color>/5MB", start.TextAt("content2/downBg/@_obj_resUp/@_lumotext_resNum"));
            start.World.RunUntil(() => Scene.Find("Main") != null);
        }
        Assert.Equal(steps, string.Join(' ', start.Host.Calls.Where(c => c.StartsWith("gameStepInfo")).Select(c => c.Split(' ')[1])));
        Assert.Equal(size > 0, File.Exists(Path.Combine(SDKManager.Inst.GetSDKUpdatePath(), "all.ab")));
    }

    [Fact]
    public void A_service_that_is_away_can_be_asked_again()
    {
        Offer(100);
        // The fault holds for one request only, so the try after the press gets a proper answer.
        server.Misbehave(new() { Status = 503 }, "/update/android", 1);
        start.Open(l => l.IsOnlyDynamicUpdate = true);
        start.World.RunUntil(() => start.Question() is not null);
        start.Press("Op/Btn_Sure");
        start.World.RunUntil(() => Scene.Find("Main") != null);
        Assert.Null(start.Question());
    }

    [Theory]
    [InlineData("Op/Btn_Cancel")]
    [InlineData("btn_close")]
    public void Who_does_not_want_the_update_leaves(string button)
    {
        Offer(6_000_000);
        start.Open(l => l.IsOnlyDynamicUpdate = true);
        start.World.RunUntil(() => start.Question() is not null);
        // 6,000,000 / 1,048,576 is 5.72, shown with one decimal.
        Assert.Contains("5.7MB", start.Question());
        start.Press(button);
        start.World.RunFrames(2);
        Assert.Contains("exits", start.Host.Calls);
        Assert.False(start.Window!.isShowUpdateConfirm);
        Assert.Null(Scene.Find("Main"));
    }

    [Fact]
    public void A_game_that_starts_again_fetches_its_update_once()
    {
        Offer(6_000_000);
        start.Open(l => l.IsOnlyDynamicUpdate = true);
        start.World.RunUntil(() => start.Question() is not null);
        // The reset comes while the first question is still open, so the second start must ask
        // again and may not leave a second download behind.
        Launcher.Inst.ResetGame();
        start.World.RunUntil(() => start.Question() is not null);
        start.Press("Op/Btn_Sure");
        // One frame lets the answered question go away; otherwise the wait below could end on it
        // at once.
        start.World.RunFrames();
        start.World.RunUntil(() => start.Question() is not null || Scene.Find("Main") != null);
        Assert.Null(start.Question());
        Assert.Single(server.Requests, request => request.Path.EndsWith("all.ab"));
    }

    [Fact]
    public void An_answer_that_cannot_be_read_does_not_hang_the_start()
    {
        start.Open();
        start.World.RunFrames(2);
        // 1001 is the code of a successful question, but this body has none of the fields that
        // belong to it. The window must then ask to try again.
        start.Window!.OnResult(1001, "{}");
        Assert.Contains("请重试", start.Question());
    }

    /// <summary>
    /// A unit begins at its full power of 1024, so 1023 stays in bytes. MB is the largest unit
    /// here: 3,221,225,472 / 1,048,576 = 3072.
    /// </summary>
    [Theory]
    [InlineData(0, "0B")]
    [InlineData(1023, "1023B")]
    [InlineData(1024, "1KB")]
    [InlineData(1_048_576, "1MB")]
    [InlineData(3_221_225_472, "3072MB")]
    public void Sizes_are_short(long size, string text)
    {
        var unit = LauncherLoading.FormatDataSize(size, out var shown);
        Assert.Equal(text, shown + unit);
    }

    [Fact]
    public void The_scripts_move_the_bar_and_close_the_window()
    {
        var picture = new Texture(4, 4);
        // The picture goes into the loaded template before Open, so that the window made from it
        // shows this texture and the test can see whether closing the window destroys it.
        BuiltIn.Load<Node>("Launcher/Loading")!.Transform.Find("Canvas/Root/bg")!.Node.Get<RawImage>()!.Texture = picture;
        start.Open();
        start.World.RunFrames(2);
        LauncherReflection.SetLauncherProgress(0.9f);
        start.World.RunFrames();
        Assert.Equal("90", start.TextAt("content/downBg/fx_c_loading01_effect/progressNum"));
        LauncherReflection.LauncherComplete();
        start.World.RunFrames(10);
        // Completion does not close the window at once: it is still there after ten frames and
        // gone after twenty.
        Assert.True(start.Window != null);
        start.World.RunFrames(10);
        Assert.True(start.Window == null);
        Assert.True(picture != null, "the next window shows it too");
        // Progress may be reported after the window has gone; the test passes if this call doesn't
        // throw.
        LauncherReflection.SetLauncherProgress(1);
    }

    /// <summary>
    /// Writes version 2 with one file of zeros and a list line of the form sum|name|size. For size
    /// 0 the list stays empty, so the file is there but not offered.
    /// </summary>
    private void Offer(int size)
    {
        var folder = Directory.CreateDirectory(Path.Combine(versions, "2")).FullName;
        var content = new byte[size];
        File.WriteAllBytes(Path.Combine(folder, "all.ab"), content);
        File.WriteAllText(Path.Combine(folder, "listsetting"), size == 0 ? "" : $"{Convert.ToHexStringLower(MD5.HashData(content))}|all.ab|{size}\n");
    }
}
