using Client.Host;

namespace Client.Tests.Host;

public sealed class DesktopHostTests : IDisposable
{
    private readonly HeadlessWindow window = new();
    private readonly List<string> messages = [], questions = [];
    private readonly DesktopHost host;
    private int answer;

    public DesktopHostTests()
    {
        FrameLoop.Start(window, new() { PersistentFolder = Directory.CreateTempSubdirectory("host").FullName, Version = "1.2.0" });
        host = new("http://update", "http://files", 0, (_, text, _, _, answered) =>
        {
            questions.Add(text);
            answered(answer);
        });
        host.Message += messages.Add;
    }

    public void Dispose()
    {
        FrameLoop.Stop();
        Directory.Delete(Application.PersistentFolder, recursive: true);
    }

    [Fact]
    public void Answers_in_the_next_frame_in_the_order_of_the_calls()
    {
        foreach (var call in (string[])["isInit", "openNotchScreen", "removeView", "getNewDynamicUrl", "getGameResUrl", "getAppInfo"]) host.Call(call, []);
        Assert.Empty(messages);
        FrameLoop.RunFrame();
        Assert.Equal(
        [
            """{"head":"init_success"}""", """{"head":"notchScreenInfo","body":"-1"}""",
            """{"head":"get_new_dynamic_url","body":"http://update"}""", """{"head":"game_res_url","body":"http://files"}""",
            """{"head":"get_app_info","body":"{\u0022name\u0022:\u0022Duskhollow\u0022,\u0022version\u0022:\u00221.2.0\u0022}"}""",
        ], messages);
        Assert.Equal(["removeView()"], host.Calls);
        Assert.Throws<MissingMethodException>(() => host.Call("fly", []));
    }

    [Theory]
    [InlineData("showExit", 0, false, null)]
    [InlineData("showExit", 1, true, null)]
    [InlineData("showExit", -1, false, null)]
    [InlineData("exits", 0, true, null)]
    [InlineData("downloadAndInstallApk", 1, false, "https://get.it/")]
    [InlineData("downloadAndInstallApk", 0, true, null)]
    public void Questions_lead_on_or_out(string call, int chosen, bool leaves, string? opened)
    {
        answer = chosen;
        object?[] arguments = call == "downloadAndInstallApk" ? ["1.3.0", "https://get.it"] : [];
        host.Call(call, arguments);
        FrameLoop.RunFrame();
        Assert.Equal(call == "exits" ? 0 : 1, questions.Count);
        Assert.Equal(opened, window.OpenedUrl);

        var hasLeft = false;
        Application.Quitting += () => hasLeft = true;
        if (!leaves) FrameLoop.Post(() => Application.Quit(7));
        Assert.Equal(leaves ? 0 : 7, FrameLoop.Run());
        Assert.True(hasLeft);
    }

    [Fact]
    public void Who_has_gone_to_fetch_a_newer_game_is_asked_again()
    {
        answer = 1;
        host.Call("downloadAndInstallApk", ["1.3.0", "https://get.it"]);
        FrameLoop.RunFrame();
        answer = 0;
        FrameLoop.RunFrame();
        Assert.Equal(2, questions.Count);
    }

    /// <param name="system">LC_ALL, LC_MESSAGES and LANG.</param>
    [Theory]
    [InlineData(",,", "en")]
    [InlineData(",,zh_CN.UTF-8", "zh")]
    [InlineData(",,C.UTF-8", "en")]
    [InlineData(",zh_TW,en_GB", "zh")]
    [InlineData("de_AT,zh_CN,zh_CN", "en")]
    public void The_system_names_its_language_in_three_places(string system, string language) =>
        Assert.Equal(language, GameScene.LanguageOf(name => system.Split(',')[Array.IndexOf(["LC_ALL", "LC_MESSAGES", "LANG"], name)]));

    [Theory]
    [InlineData("", "", "要离开游戏吗？")]
    [InlineData("en", "zh", "Leave the game?")]
    [InlineData("zh", "en", "要离开游戏吗？")]
    [InlineData(null, "en", "Leave the game?")]
    public void Asks_in_the_language_of_the_player(string? chosen, string native, string question)
    {
        if (chosen is not null) Preferences.Set("game.language", chosen);
        Preferences.Set("game.native", native);
        host.Call("showExit", []);
        FrameLoop.RunFrame();
        Assert.Equal([question], questions);
    }
}
