/*
 * Checks the traffic between host and game that runs through SDKManager: messages coming in, calls
 * going out and the order of listeners. The constructor opens a launcher, and the tests then use
 * SDKManager.Inst. What listeners and the script callback receive is written to one list, so a
 * single comparison shows who was called, with what and in which order.
 */
namespace Game.Tests.StartUp;

public sealed class SDKManagerTests : IDisposable
{
    private readonly StartWorld start = new();
    private readonly List<string> heard = [];

    public SDKManagerTests()
    {
        start.Open();
        SDKManager.LuaOnGetMessage = (head, body) => heard.Add($"script {head} {body}");
    }

    public void Dispose()
    {
        // The callback is static and would otherwise go on writing into this instance's list
        // during later tests.
        SDKManager.LuaOnGetMessage = null;
        start.Dispose();
    }

    /// <summary>
    /// A known head is kept first, then told to listeners, then to the scripts; a number arrives as
    /// text. An unknown head reaches the scripts only. A null body, a missing head or text that is
    /// no JSON reaches nobody.
    /// </summary>
    [Theory]
    [InlineData("""{"head":"game_res_url","body":"http://x"}""", "event http://x kept http://x", "script game_res_url http://x")]
    [InlineData("""{"head":"game_res_url","body":5}""", "event 5 kept 5", "script game_res_url 5")]
    [InlineData("""{"head":"weather","body":"rain"}""", "script weather rain")]
    [InlineData("""{"head":"game_res_url","body":null}""")]
    [InlineData("""{"body":"x"}""")]
    [InlineData("hello")]
    public void Messages_reach_listeners_and_scripts(string message, params string[] expected)
    {
        SDKManager.Inst.AddEvent(eSDKMngEvent.ResUrl, args => heard.Add($"event {args[0]} kept {SDKManager.Inst.GetSDKGameResUrl()}"));
        SDKManager.Inst.OnGetMessage(message);
        Assert.Equal(expected, heard);
    }

    [Fact]
    public void Numbers_of_scripts_arrive_as_the_host_takes_them()
    {
        object?[] arguments = ["text", 30600L];
        SDKManager.Inst.SendMsg("quiet", arguments);
        Assert.DoesNotContain(start.Host.Calls, c => c.StartsWith("quiet"));
        SDKManager.Inst.SendInitMsg("push", arguments);
        Assert.Contains("push text 30600", start.Host.Calls);
        // The long was turned into an int in the caller's own array, not in a copy.
        Assert.IsType<int>(arguments[1]);
    }

    [Fact]
    public void Listeners_stand_once_and_in_order()
    {
        // Listeners run from the newest to the oldest, so the first dispatch gives b, a, once. The
        // second adding of a changes nothing, while adding it with isFirst moves it ahead of b.
        // The one-time listener is gone by the second dispatch.
        SDKEventCallBack a = _ => heard.Add("a"), b = _ => heard.Add("b"), once = _ => heard.Add("once");
        var events = SDKManager.Inst;
        events.AddEvent(eSDKMngEvent.GetBattery, once, isOnce: true);
        events.AddEvent(eSDKMngEvent.GetBattery, a);
        events.AddEvent(eSDKMngEvent.GetBattery, b);
        events.AddEvent(eSDKMngEvent.GetBattery, a);
        events.DispatchEvent(eSDKMngEvent.GetBattery);
        events.AddEvent(eSDKMngEvent.GetBattery, a, isFirst: true);
        events.DispatchEvent(eSDKMngEvent.GetBattery);
        Assert.Equal(["b", "a", "once", "a", "b"], heard);
    }

    /// <summary>
    /// Text and long are converted to the wanted type. Null gives the default without an error, and
    /// text that is no number gives the default and logs one.
    /// </summary>
    [Theory]
    [InlineData("87", 87, 0)]
    [InlineData(87L, 87, 0)]
    [InlineData(null, 0, 0)]
    [InlineData("full", 0, 1)]
    public void A_call_of_the_update_library_gives_the_hosts_answer(object? answer, int expected, int errors)
    {
        start.Host.Results["battery"] = answer;
        // Empties the error list, so that only errors of the call below are counted.
        start.World.TakeErrors();
        Assert.Equal(expected, VantaSpace.ToolsAndroid.SDKCall<int>("battery", "now"));
        Assert.Contains("battery now", start.Host.Calls);
        Assert.Equal(errors, start.World.TakeErrors().Length);
    }
}
