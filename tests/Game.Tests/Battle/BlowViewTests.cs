/*
 * Plays the "waves" fight and compares what is seen with what the fight does: a runner's position,
 * bursts, missiles and a tie between fighters. xUnit builds a new instance for each case, so the
 * constructor starts a fresh battle and picks the first fighter of either side, and Dispose ends
 * it. The tests advance the battle with Run or RunUntil and read the scene's views in between.
 * Strike forces a blow that surely hits or surely misses.
 */
using TamselCore;
using static BattleDef;
using Scene = Engine.Objects.Scene;

namespace Game.Tests.Battle;

/// <summary>Who runs, strikes or throws is seen to do it, and so is whoever is hit.</summary>
public sealed class BlowViewTests : IDisposable
{
    private const long Blow = 30151, Burst = 40101, Tie = 30601, Shape = 30701;

    private readonly PlayedBattle battle = new(PlayedBattle.Fight("waves"));
    private readonly Fighter hero, foe;
    private readonly FighterView view;

    public BlowViewTests()
    {
        (hero, foe) = (battle.Heroes.AllFighters![0]!, battle.Foes.AllFighters![0]!);
        view = PlayedBattle.Manager.GetSceneObject<FighterView>(hero.Uid)!;
    }

    /// <summary>
    /// Lazy, so each use scans the scene again and a predicate polled by RunUntil notices bursts
    /// added since the last look.
    /// </summary>
    private static IEnumerable<BaseEffectView> Bursts => Scene.All<BaseEffectView>().Where(static one => one.BaseCfg?.id == Burst);

    public void Dispose() => battle.Dispose();

    /// <summary>From the first whole step on.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(1.5f)]
    [InlineData(2)]
    public void WhoRunsMovesInEveryFrame(float speed)
    {
        Clock.Scale = speed;
        battle.Run(3);
        var moves = "";
        for (var i = 0; i < 20; i++)
        {
            var before = view.Transform.Position;
            battle.Run(1);
            moves += view.Transform.Position == before ? '.' : 'm';
        }
        // One letter per frame: rest is allowed before and after, but the run itself must be
        // unbroken and last four frames or more. "..mmmmm." passes, "mm.mmm" fails, as the dot in
        // the middle is a frame in which the view stood still.
        Assert.Matches(@"^\.*m{4,}\.*$", moves);
    }

    /// <summary>Also the first one, whose picture comes late, and one that breaks off a skill.</summary>
    [Fact]
    public void ABlowThatHitsBursts()
    {
        Strike(dodges: -10000);
        hero.DispatchEvent(ESceneObjectViewEvent.SkillInterrupt);
        battle.Run(2);
        Clock.Scale = 0.001f; // nobody else strikes meanwhile
        battle.RunUntil(() => Bursts.Any(static burst => burst.LoadObj != null));
    }

    [Fact]
    public void ABlowThatIsDodgedDoesNot()
    {
        Strike(dodges: 10000);
        Assert.Empty(Bursts);
    }

    [Fact]
    public void WhatFliesIsSeenToArrive()
    {
        EffectMissleView? missile = null;
        // The predicate also keeps the missile it finds, caught when it is disposed but still
        // listed, so its last position can be read.
        battle.RunUntil(() => (missile = Scene.All<EffectMissleView>().FirstOrDefault(static one => one.IsDisposed)) != null);
        var place = missile!.Transform.Position;
        // Taking the missile's own height for each foe leaves the distance on the ground alone to
        // be measured.
        Assert.InRange(battle.Foes.AllFighters!.Min(one => Vector3.Distance(place, QVUtils.ToVector3U(one!.Trans.Pos) with { Y = place.Y })), 0, 0.5f);
    }

    /// <summary>Who clicks during the feast ends the world at once.</summary>
    [Fact]
    public void NothingHangsInTheAirAfterTheEnd()
    {
        battle.RunUntil(static () => Scene.All<EffectMissleView>().Any(static one => one.LoadObj != null));
        battle.Scene.Battle.BattleOver = true;
        BattleManager.ShowFightPoseEnd();
        battle.Run(60);
        Assert.Empty(Scene.All<EffectMissleView>());
    }

    [Fact]
    public void ATieEndsAtWhoeverChangesHisShape()
    {
        hero.Effect.AddEffect(Tie, hero.Uid, null, null);
        battle.Run(1);
        var tie = Assert.Single(view.Effects.Values, root => root.BattleTargetEffect?.Sid == Tie).Transform;
        var end = tie.Parent;
        hero.Effect.AddEffect(Shape, hero.Uid, null, null);
        battle.Run(5);
        Assert.Same(end, tie.Parent);
    }

    private void Strike(long dodges)
    {
        // The hero is the one struck here, so the dodge rate goes to him, and before the effect
        // that has to reckon with it.
        hero.AddProp(EFightProp.AvdRate, dodges);
        hero.Effect.AddEffect(Blow, foe.Uid, null, null);
    }
}
