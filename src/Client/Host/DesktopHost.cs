using System.Text.Json;
using Game.App.Texts;
using Game.StartUp;

namespace Client.Host;

/// <summary>Shows a question and later tells the number of the chosen answer, -1 for none.</summary>
internal delegate void Question(string title, string text, string first, string second, Action<int> answered);

/// <summary>
/// Answers for the phone that the game believes to run on. Answers come in the next frame, in the order of the calls.
/// </summary>
internal sealed class DesktopHost : IHostActivity
{
    private const string Title = "Duskhollow", Unknown = "-1";

    private readonly Dictionary<string, Action<object?[]>> methods;
    private readonly List<string> calls = [];
    private readonly Question ask;
    private readonly int notch;
    private (int, int) knownSize;

    /// <param name="notch">Pixels that the game is to keep free at its sides.</param>
    public DesktopHost(string updateUrl, string resourceUrl, int notch, Question ask)
    {
        (this.notch, this.ask) = (notch, ask);
        methods = new()
        {
            ["isInit"] = _ => Send("init_success"),
            ["openNotchScreen"] = _ => Send("notchScreenInfo", DescribeNotch()),
            ["getBattery"] = _ => Send("current_battery", Unknown),
            ["getDynamicUpdateists"] = _ => Send("get_dynamic_update_no", Unknown),
            ["getNewDynamicUrl"] = _ => Send("get_new_dynamic_url", updateUrl),
            ["getGameResUrl"] = _ => Send("game_res_url", resourceUrl),
            ["getPhoneInfo"] = _ => Send("phoneinfo", JsonSerializer.Serialize(new { model = Device.Current.Model, system = Device.Current.System })),
            ["getAppInfo"] = _ => Send("get_app_info", JsonSerializer.Serialize(new { name = Title, version = Application.Version })),
            ["exits"] = _ => Application.Quit(),
            ["showExit"] = _ => AskToLeave(),
            ["downloadAndInstallApk"] = AskToInstall,
        };
        // The program updates itself and sends no reminders.
        foreach (var name in (string[])["removeView", "gameStepInfo", "initDynamicData", "pushNotification", "updateInfo", "clearUpdateCache",
            "cleanZipCache", "getDynamicUpdate", "downDynamicUpdate", "getDynamicUpdateZip", "downDynamicUpdateZip"])
            methods[name] = arguments => calls.Add($"{name}({string.Join(", ", arguments)})");
    }

    public event Action<string>? Message;

    /// <summary>The calls that have no effect here, as text.</summary>
    public IReadOnlyList<string> Calls => calls;

    public object? Call(string method, object?[] arguments)
    {
        if (!methods.TryGetValue(method, out var run)) throw new MissingMethodException($"The host has no method '{method}'");
        FrameLoop.Post(() => run(arguments));
        return null;
    }

    /// <summary>A phone does not change its size; a window does. The game is also told the first one, which may have any shape.</summary>
    public void FollowWindow()
    {
        var size = (Screen.WindowWidth, Screen.WindowHeight);
        if (size == knownSize || Launcher.Inst == null) return;
        knownSize = size;
        Launcher.Inst.SDKUpdateUIOffset(notch, 0);
    }

    private string DescribeNotch() =>
        notch == 0 ? Unknown : JsonSerializer.Serialize(new { hasNotchScreen = true, notchWight = notch, notchLocation = "left" });

    private void Send(string head, string? body = null) =>
        Message?.Invoke(body is null ? JsonSerializer.Serialize(new { head }) : JsonSerializer.Serialize(new { head, body }));

    private static string Say(string chinese, string english) => Lang.IsEnglish ? english : chinese;

    private void AskToLeave()
    {
        ask(Title, Say("要离开游戏吗？", "Leave the game?"), Say("留下", "Stay"), Say("退出", "Quit"), answer =>
        {
            if (answer == 1) Application.Quit();
        });
    }

    private void AskToInstall(object?[] arguments)
    {
        if (arguments is not [string version, string address]) throw new ArgumentException("A version and an address are needed");
        var question = Say($"需要 {version} 版的游戏，请从这里获取：{address}", $"Version {version} of the game is needed. It is at {address}");
        ask(Title, question, Say("退出", "Quit"), Say("前往", "Get it"), answer =>
        {
            if (answer != 1)
            {
                Application.Quit();
                return;
            }
            Application.OpenUrl(address);
            // The game waits for the new version. This box is still there until the frame ends, so the next one comes later.
            Call("downloadAndInstallApk", arguments);
        });
    }
}
