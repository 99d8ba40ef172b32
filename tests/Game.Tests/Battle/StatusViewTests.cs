using Engine.Animation;
using Game.Assets.Pools;
using TamselCore;

namespace Game.Tests.Battle;

/// <summary>What a fighter looks like under the effects that it has.</summary>
public sealed class StatusViewTests : IDisposable
{
    private const long Rally = 30401, Freeze = 30511, Stone = 30512, KnockDown = 30501, Fear = 31205, Shape = 30701, Spark = 60001;

    // nothing falls on them, and nobody freezes them
    private readonly PlayedBattle battle = new(PlayedBattle.Fight("five").Replace("combine_skill", "no_skill").Replace("\"seed\": 5", "\"seed\": 6"));
    private readonly Fighter hero;
    private readonly FighterView view;

    public StatusViewTests()
    {
        battle.Run(5);
        hero = battle.Scene.Battle.Attackers!.AllFighters![0]!;
        view = PlayedBattle.Manager.GetSceneObject<FighterView>(hero.Uid)!;
    }

    private Material? Worn => view.Loaded!.Get<SkinnedRenderer>(Reach.AllBelow)!.Material;

    public void Dispose() => battle.Dispose();

    /// <summary>The newest is seen; below it the older ones wait, and then comes the hero's own skin.</summary>
    [Theory]
    [InlineData(Freeze, Stone, "ice stone stone own")]
    [InlineData(Stone, Freeze, "stone ice stone own")]
    public void ChangesOfTheSkinLieOverEachOther(long first, long second, string expected)
    {
        var own = Worn;
        var seen = new List<string?>();
        Put(first);
        seen.Add(Worn == own ? "own" : Worn?.Name);
        Put(second);
        seen.Add(Worn == own ? "own" : Worn?.Name);
        foreach (var holding in (int[])[1, 0])
        {
            while (view.FreezeStoneViewNum > holding) battle.Run(1);
            seen.Add(Worn == own ? "own" : Worn?.Name);
        }
        Assert.Equal(expected, string.Join(' ', seen));
    }

    /// <summary>The clock of the fall is that of the battle.</summary>
    [Fact]
    public void WhoIsKnockedDownLiesAsLongAsTheBattleStands()
    {
        while (battle.Scene.Frame < 10) battle.Run(1);
        Put(KnockDown);
        battle.Run(25);
        Assert.Equal(FighterView.Lie, view.AnimName);
        PlayedBattle.Manager.Pause = true;
        battle.Run(150);
        Assert.Equal(FighterView.Lie, view.AnimName);
        PlayedBattle.Manager.Pause = false;
        battle.Run(60);
        Assert.NotEqual(FighterView.Lie, view.AnimName);
    }

    [Fact]
    public void WhoIsAfraidIsSeenToRunAway()
    {
        while (battle.Scene.Frame < 10) battle.Run(1);
        battle.TakeErrors();
        var start = view.Transform.Position;
        hero.Effect.AddEffect(Fear, battle.Foes.AllFighters![0]!.Uid, null, null);
        battle.Run(3);
        Assert.Equal(FighterView.Run, view.AnimName);
        Assert.InRange(Vector3.Distance(start, view.Transform.Position), 0.1f, 10);
        Assert.DoesNotContain(battle.TakeErrors(), static line => line.Contains("listener failed"));
    }

    /// <summary>The models come in any order.</summary>
    [Fact]
    public void OnlyOneShapeIsSeenWhenTheOwnFigureComesLast()
    {
        PlayedBattle.Manager.Destroy();
        var late = new List<Action>();
        BattleManager.CallLuaGetBattleRole = order =>
        {
            var (path, parent, pool, done) = (order.Get<string>("path")!, order.Get<Transform>("parent"), order.Get<string>("poolName")!, order.Get<CallBack<Transform?>>("callback")!);
            late.Add(() => FPoolManager.Instance.LoadObjectFromPool(path, parent, (_, role) => done(role), pool));
        };
        battle.Begin(PlayedBattle.Fight("five"));
        var changed = battle.Heroes.AllFighters![0]!;
        changed.Effect.AddEffect(Shape, changed.Uid, null, null);
        battle.Run(20);
        foreach (var come in late) come();
        battle.Run(20);
        var figure = PlayedBattle.Manager.GetSceneObject<FighterView>(changed.Uid)!;
        Assert.Equal((false, true), (IsSeen(figure.Loaded), IsSeen(figure.TransLoaded)));
    }

    /// <summary>Whose skill the other shape is.</summary>
    [Fact]
    public void WhoGoesOutLastKeepsTheShapeOfThatMoment()
    {
        PlayedBattle.Manager.Destroy();
        battle.Begin("""{ "sid": 3007, "fight_type": 12, "attacker_team": [{ "fights": [{ "sid": 1010, "index": 1 }] }], "defender_team": [{ "fights": [{ "sid": 2051, "index": 1 }] }] }""");
        var boss = battle.Foes.AllFighters![0]!;
        var figure = PlayedBattle.Manager.GetSceneObject<FighterView>(boss.Uid)!;
        boss.AddProp(BattleDef.EFightProp.Hp, -boss.Data[BattleDef.EFightProp.MaxHp] * 6 / 10);
        battle.RunUntil(() => figure.bTrans);
        PlayedBattle.Beat(boss);
        battle.RunUntil(() => battle.Scene.Battle.BattleOver);
        battle.Run(3);
        Assert.Equal((false, true), (IsSeen(figure.Loaded), IsSeen(figure.TransLoaded)));
    }

    /// <summary>A fade from its rest would show it standing there before it comes.</summary>
    [Fact]
    public void ASummonGrowsOutOfNothing()
    {
        var before = battle.Heroes.AllFighters!.Length;
        hero.Effect.CreateWithAddEffect(ConfigManager.Instance.GetConfigFromDic<summon_cfg>(Spark), hero.Uid, 0, hero.Trans.Pos, hero.Data.Skills1[0], null);
        battle.RunUntil(() => battle.Heroes.AllFighters!.Length > before && SparkView()?.Loaded != null);
        var bone = Array.Find(SparkView()!.Loaded!.GetAll<Transform>(Reach.AllBelow), static part => part.Node.Name == "root")!;
        var first = bone.LocalScale.X;
        battle.Run(30);
        Assert.InRange(first, 0, 0.1f);
        Assert.InRange(bone.LocalScale.X, 0.9f, 1.1f);

        FighterView? SparkView() => PlayedBattle.Manager.GetSceneObject<FighterView>(battle.Heroes.AllFighters![^1]!.Uid);
    }

    [Fact]
    public void EachStackHasItsSign()
    {
        var signs = new List<long?>();
        for (var i = 0; i < 4; i++)
        {
            Put(Rally);
            signs.Add(Assert.Single(view.Effects.Values, root => root.BattleTargetEffect?.Sid == Rally).BaseCfg?.id);
        }
        Assert.Equal([40403, 40113, 40113, 40113], signs);
    }

    [Fact]
    public void WhoLeavesTheFightFrozenMovesWhenHeComesBack()
    {
        var figure = view.Loaded!.Get<Animator>(Reach.AllBelow)!;
        Put(Freeze);
        Assert.Equal(0, figure.Speed);
        view.PutInPool();
        Assert.Equal(1, figure.Speed);
    }

    private static bool IsSeen(Node? model) => Array.Exists(model!.GetAll<SkinnedRenderer>(Reach.AllBelow), static part => part.Enabled);

    private void Put(long effect)
    {
        hero.Effect.AddEffect(effect, hero.Uid, null, null);
        battle.Run(1);
    }
}
