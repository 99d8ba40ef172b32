using System.Diagnostics;
using SampleServer.Game;

namespace Core.Tests.Net;

/// <summary>The way of a fight from the server into a battle.</summary>
public class SampleFightTests : IDisposable
{
    private const int Sign = 4;
    private const uint FirstStage = 3001;

    private readonly GameServer _server = new();
    private readonly ConnectManager _manager = ConnectManager.manager();

    public void Dispose()
    {
        _manager.CancellFight();
        _manager.factory!.closeAllConnects();
        _server.Dispose();
        ConfigManager.Instance.Destroy();
    }

    [Fact]
    public void Client_logs_in_fetches_a_fight_and_runs_it()
    {
        var fights = new FightShelf(SampleContent.Folder);
        GameCommands.AddTo(_server, fights);
        _manager.init();
        var connect = (ErlConnect)_manager.factory!.openConnect("127.0.0.1", _server.Port);
        connect.ConnetSign = Sign;
        connect.OpenConnet();
        Until(() => connect.isActive);

        Assert.Equal(1u, ProtoUtils.Deserialize<s2c_common_ack>(Ask(GameCommands.Login, [])).ack);
        var wish = ProtoUtils.Serialize(new c2s_instance_fight { sid = FirstStage, type = 19 });
        var fight = ProtoUtils.Deserialize<s2c_instance_fight>(Ask(GameCommands.InstanceFight, wish)).fight_arg!;
        Assert.Equal(Run(fights.Find(FirstStage, 19)!), Run(fight));
    }

    private static (GameState, uint, ulong) Run(i_fight_arg fight)
    {
        var scene = HeadlessBattle.Create(fight);
        return (HeadlessBattle.Run(scene), (uint)scene.Frame, scene.StateHash());
    }

    private byte[] Ask(int command, byte[] payload)
    {
        byte[]? answer = null;
        var request = ErlConnect.SerialNumber;
        _manager.RegisterFight((number, bytes) => answer = number == request ? bytes : answer, Sign);
        DataAccess.AccessByLua(command, request, payload, Sign);
        Until(() => answer != null);
        return answer!;
    }

    private void Until(Func<bool> isSo)
    {
        for (var watch = Stopwatch.StartNew(); !isSo(); Thread.Sleep(1))
        {
            Assert.True(watch.Elapsed.TotalSeconds < 20, "waited too long");
            _manager.Update(0);
        }
    }
}
