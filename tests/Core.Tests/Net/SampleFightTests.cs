/*
 * Plays the whole path of a client: connect, log in, ask for a fight and run it without a display.
 * Ask turns the message flow into a plain call by hooking the answers of its sign and running
 * frames until the right number arrives. The fight is then run twice, once from the server's shelf
 * and once as it came over the line.
 */
using System.Diagnostics;
using SampleServer.Game;

namespace Core.Tests.Net;

/// <summary>The way of a fight from the server into a battle.</summary>
public class SampleFightTests : IDisposable
{
    private const int Sign = 4;
    private const uint FirstStage = 3001;

    private readonly GameServer server = new();
    private readonly ConnectManager manager = ConnectManager.manager();

    public void Dispose()
    {
        manager.CancellFight();
        manager.factory!.closeAllConnects();
        server.Dispose();
        ConfigManager.Instance.Destroy();
    }

    [Fact]
    public void Client_logs_in_fetches_a_fight_and_runs_it()
    {
        var fights = new FightShelf(SampleContent.Folder);
        GameCommands.AddTo(server, fights);
        manager.init();
        var connect = (ErlConnect)manager.factory!.openConnect("127.0.0.1", server.Port);
        connect.ConnetSign = Sign;
        connect.OpenConnet();
        Until(() => connect.isActive);

        Assert.Equal(1u, ProtoUtils.Deserialize<s2c_common_ack>(Ask(GameCommands.Login, [])).ack);
        var wish = ProtoUtils.Serialize(new c2s_instance_fight { sid = FirstStage, type = 19 });
        var fight = ProtoUtils.Deserialize<s2c_instance_fight>(Ask(GameCommands.InstanceFight, wish)).fight_arg!;
        // Equal end state, frame count and state hash show that the trip lost nothing that affects
        // the battle, and that a run is repeatable.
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
        // The hook is set before the request leaves, so the answer cannot slip past. Messages with
        // other numbers leave the answer as it is.
        manager.RegisterFight((number, bytes) => answer = number == request ? bytes : answer, Sign);
        DataAccess.AccessByLua(command, request, payload, Sign);
        Until(() => answer != null);
        return answer!;
    }

    private void Until(Func<bool> isSo)
    {
        // Answers are delivered by Update on this thread, so waiting without running frames would
        // never end well.
        for (var watch = Stopwatch.StartNew(); !isSo(); Thread.Sleep(1))
        {
            Assert.True(watch.Elapsed.TotalSeconds < 20, "waited too long");
            manager.Update(0);
        }
    }
}
