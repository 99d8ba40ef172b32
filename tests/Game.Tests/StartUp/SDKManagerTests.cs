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
        SDKManager.LuaOnGetMessage = null;
        start.Dispose();
    }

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
        Assert.IsType<int>(arguments[1]);
    }

    [Fact]
    public void Listeners_stand_once_and_in_order()
    {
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
}
