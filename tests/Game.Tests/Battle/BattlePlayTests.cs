using Game.Assets.Pools;
using TamselCore;
using static BattleDef;

namespace Game.Tests.Battle;

/// <summary>Whole battles of the sample game, as the player sees them.</summary>
public sealed class BattlePlayTests : IDisposable
{
    private const int LongestBattle = 9000;

    private PlayedBattle battle = null!;

    private static BattleManager Manager => BattleManager.Inst;

    public void Dispose()
    {
        QVEvent.HostDispatchEventHandler = null;
        BattleManager.CallLuaFightAllEnd = null;
        battle.Dispose();
    }

    /// <summary>
    /// Both waves, with commands that the player gives on the way; then once more from the record, which takes no orders, and
    /// once without a picture.
    /// </summary>
    [Fact]
    public void TheLastFightShownAgainEndsInTheSameState()
    {
        battle = new(PlayedBattle.Fight("waves"));
        Manager.SetAutoMasterSkill(ETeamType.Attacker, true);
        var played = Finish();
        Assert.Equal(2, played.Bouts);

        Manager.RunSpeed = 1;
        var speed = "RunSpeed" + Manager.uid;
        ShowLastFight();
        battle.Run(40);
        foreach (var button in (string[])["AutoBtn", "SpeedBtn"])
        {
            battle.Tap(battle.View.Transform.Find("UIRoot/CommRoots/Content/" + button)!);
            battle.Run(20);
        }
        Assert.Equal((1.5f, 1), (Clock.Scale, Preferences.GetFloat(speed)));
        Assert.Equal(played, Finish());

        Assert.Equal((played.Frame, played.Result), FightRecordWithoutPicture());
    }

    /// <summary>Whoever skips gets the fight that would have come.</summary>
    [Fact]
    public void ASkippedFightEndsAsItsRecordDoes()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(100);
        battle.Scene.Battle.SkipBattle();
        Assert.InRange(battle.Scene.Frame, 500u, uint.MaxValue);
        Assert.Equal((battle.Scene.Frame, battle.Scene.GameOverState), FightRecordWithoutPicture());
    }

    [Fact]
    public void ABattleAlsoEndsWhileItsInterfaceIsHidden()
    {
        battle = new(PlayedBattle.Fight("five"));
        var isOver = false;
        BattleManager.CallLuaFightAllEnd = (_, _) => isOver = true;
        Finish();
        battle.View.Node.Active = false;
        battle.RunUntil(() => isOver);
    }

    [Fact]
    public void NobodyWhoWatchesCanDisturbAFight()
    {
        battle = new(PlayedBattle.Fight("five"));
        var undisturbed = Finish();
        battle.Dispose();

        var faults = new HashSet<string>();
        battle = new(PlayedBattle.Fight("five"));
        BattleManager.CallLuaCSBattleAudio = _ => throw Fault("sound");
        battle.Scene.Battle.Attackers!.AllFighters![0]!.AddEvent(ESceneObjectViewEvent.Prop, _ => throw Fault("number"));
        QVEvent.HostDispatchEventHandler = (_, _) => throw Fault("script");
        Assert.Equal(undisturbed, Finish());
        Assert.Equal(["number", "script", "sound"], faults.Order());

        Exception Fault(string of)
        {
            faults.Add(of);
            return new InvalidOperationException(of);
        }
    }

    /// <summary>Only what happens costs anything, not that the fight goes on.</summary>
    [Fact]
    public void QuietFramesOfAFightAllocateNextToNothing()
    {
        battle = new(PlayedBattle.Fight("five"));
        battle.Run(100);
        var costs = new List<long>();
        while (!battle.Scene.Battle.BattleOver)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            battle.Run(1);
            costs.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        costs.Sort();
        Assert.InRange(costs[costs.Count / 4], 0, 200);
    }

    private static (uint Frame, int Result) FightRecordWithoutPicture()
    {
        var fight = BattleRecordManager.Inst.GetRecord()!.fightArg!;
        var scene = new BattleScene(fight, true) { IsWeb = true };
        scene.InitCmd(fight.fight_cmd);
        HeadlessBattle.Run(scene);
        return (scene.Frame, scene.GameOverState);
    }

    private (ulong Hash, uint Frame, int Result, int Bouts) Finish()
    {
        var end = default((ulong, uint, int, int));
        Manager.Scene!.AddEvent(EBattleStateView.EndFight, _ => end = (Manager.Scene.StateHash(), Manager.Scene.Frame, Manager.Scene.GameOverState, Manager.Scene.Battle.BoutCount));
        var isNextReady = false;
        BattleManager.CallLuaProgress = _ => isNextReady = true;
        for (var i = 0; i < LongestBattle && end == default; i++)
        {
            battle.Run(1);
            if (!isNextReady) continue;
            isNextReady = false;
            Manager.OnStartNextFight();
        }
        return end;
    }

    private void ShowLastFight()
    {
        var isLoaded = false;
        BattleManager.CallLuaProgress = _ => isLoaded = true;
        battle.PlaceInterface();
        Manager.Init(null, 1, true, 1, 0, 0, "", 0);
        battle.RunUntil(() => isLoaded);
        battle.Run(1);
        Manager.SetBattleStart();
        Manager.ShowBattleTeam();
        battle.RunUntil(() => !Manager.Pause);
    }
}
