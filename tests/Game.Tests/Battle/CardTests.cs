/*
 * Checks that the skill cards follow their heroes: covered while a hero is held, dead and alive
 * again with him, bound to the right fighter and casting once for a tap. Each test begins by
 * starting its own battle, which Dispose relies on. Hold puts an effect on the first hero and runs
 * one frame so that his card can follow. CardOf, Part and IsCovered then read a card through its
 * seat number and fixed paths in the node tree.
 */
using Game.App;
using Game.Assets.Pools;
using Game.Widgets.Buttons;
using TamselCore;
using static BattleDef;

namespace Game.Tests.Battle;

/// <summary>The heroes' cards, whatever happens to the heroes.</summary>
public sealed class CardTests : IDisposable
{
    private const long Freeze = 30511, Stone = 30512;

    private PlayedBattle battle = null!;

    private static BattleManager Manager => BattleManager.Inst;

    private Fighter Hero => battle.Heroes.AllFighters![0]!;

    public void Dispose() => battle.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_held_hero_covers_its_card(bool hasMasterSkill)
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(5);
        // Binds the card to the same hero again, but with an empty list of skills, so the cover
        // can't depend on there being one.
        if (!hasMasterSkill) CardOf(0).SetData(Hero, [], 0, false, null);
        Hold(Stone);
        Assert.True(IsCovered(0));
        Assert.True(Hero.HasState(EFightState.Stone));
        battle.RunUntil(() => !Hero.HasState(EFightState.Stone));
        // The state goes first; the card gets one more frame to follow it.
        battle.Run(1);
        Assert.False(IsCovered(0));
    }

    [Fact]
    public void It_stays_covered_until_the_last_hold_has_gone()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(5);
        Hold(Freeze);
        Hold(Stone);
        // Stone came last and goes first. Freeze still holds then, so the card stays covered until
        // the second round.
        foreach (var (effect, expected) in new[] { (Stone, true), (Freeze, false) })
        {
            // ClearEffect wants the Sid of the running effect, while the constants match its
            // AloneSid, so the effect has to be looked up first.
            Hero.Effect.ClearEffect(Hero.Effect.AllEffects.Values.First(held => held.AloneSid == effect).Sid, isDispel: true);
            battle.Run(1);
            Assert.Equal(expected, IsCovered(0));
        }
    }

    [Fact]
    public void The_next_wave_begins_with_clear_cards()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(5);
        foreach (var hero in battle.Heroes.AllFighters!) hero!.Effect.AddEffect(Stone, hero.Uid, null, null);
        battle.Run(1);
        // Proves that the cards were covered at all, or the loop after the new wave would pass
        // without showing anything.
        Assert.True(IsCovered(4));
        battle.NextWave();
        for (var i = 0; i < 5; i++) Assert.False(IsCovered(i));
    }

    [Fact]
    public void A_reborn_hero_has_a_living_card()
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(5);
        PlayedBattle.Beat(Hero);
        battle.Run(10);
        Assert.Equal((true, false), (Part(0, "die").Active, Part(0, "HpSlider").Active));
        Hero.Reborn();
        battle.Run(5);
        Assert.Equal((false, true), (Part(0, "die").Active, Part(0, "HpSlider").Active));
        // The bar must be well filled again, not just visible.
        Assert.True(Part(0, "HpSlider").Get<Slider>()!.Value > 0.5f);
    }

    /// <summary>A summon joins the side before those who wait.</summary>
    [Fact]
    public void In_a_duel_each_seat_keeps_its_hero()
    {
        battle = new();
        battle.Begin(ReadyFight.Parse(PlayedBattle.Fight("duel")), ownsStage: false); // its stage is a download
        battle.Run(3);
        var cards = Manager.BattleUsualRoot.GetAll<SkillItem>(Reach.AllBelow);
        // Empty seats give null and stay in the array, so the comparison at the end goes seat by
        // seat.
        var heroes = Array.ConvertAll(cards, card => card.GetFighter());
        Assert.Equal(6, heroes.Distinct().Count(hero => hero is not null));
        var author = battle.Heroes.AllFighters![0]!;
        var before = battle.Heroes.AllFighters.Length;
        author.Effect.CreateWithAddEffect(ConfigManager.Instance.GetConfigFromDic<summon_cfg>(60001), author.Uid, 0, author.Trans.Pos, author.Data.Skills1[0], null);
        // The summon is in the team's array now and may have moved others to a new index. A card
        // that found its hero by index would show another one after the event below.
        battle.RunUntil(() => battle.Heroes.AllFighters!.Length > before);
        battle.Heroes.DispatchEvent(ETeamEvent.SkillChange);
        Assert.Equal(heroes, Array.ConvertAll(cards, card => card.GetFighter()));
    }

    /// <summary>However fast the player is. Nothing is left of a tap for the next wave.</summary>
    [Theory]
    [InlineData("one after another", 1)]
    [InlineData("at once", 1)]
    [InlineData("before the next wave", 0)]
    public void Each_card_that_is_tapped_casts(string taps, int expected)
    {
        battle = new(PlayedBattle.Fight("waves"));
        battle.Run(5);
        var casts = new int[3];
        for (var i = 0; i < casts.Length; i++)
        {
            // The lambda below needs its own copy: a for loop has one variable for all rounds, so
            // i would be 3 by the time a cast starts, past the end of the array.
            var (seat, hero) = (i, battle.Heroes.AllFighters![i]!);
            hero.SetMp(hero.MaxMp, false);
            // Ordinary blows raise the same event, so only starts of a master skill are counted.
            hero.Hear<CastStart>(ESceneObjectViewEvent.SkillStart, start => casts[seat] += start.Cast.Data?.SkillPos == ESkillType.MasterSkill ? 1 : 0);
        }
        battle.Run(2);
        battle.TakeErrors();
        for (var i = 0; i < casts.Length; i++)
        {
            var click = CardOf(i).Transform.Find("root/card/IconMask/Click")!;
            if (taps == "one after another") battle.Tap(click);
            else click.Node.Get<LumoButton>()!.Clicked.Raise();
        }
        if (taps == "before the next wave")
        {
            battle.NextWave();
            // With points to spend, the hero could cast at once if a tap had outlived the wave;
            // none may.
            battle.Heroes.AllFighters![2]!.SetMp(1000, false);
        }
        battle.Run(150);
        Assert.Equal(expected, casts[2]);
        if (expected > 0) Assert.Equal([1, 1, 1], casts);
        Assert.DoesNotContain(battle.TakeErrors(), static line => line.Contains("Refuse"));
    }

    /// <summary>When their template has to be loaded first.</summary>
    [Fact]
    public void Cards_that_come_late_show_their_heroes()
    {
        battle = new(PlayedBattle.Fight("waves"));
        // Takes the template out of the pool, so the new bar can't have its cards at once and must
        // fill them when loading is done.
        FPoolManager.Instance.DestoryObjectFromPool("ui/battle/battleskillprefab", Def.Pool_Battle_Usually);
        var bar = new Node("Late", battle.Skills.Parent).Add<UiRect>().Node.Add<SkillView>();
        battle.RunUntil(() => bar.GetSkillItem(1010) != null);
        Assert.Same(Hero, bar.GetSkillItem(1010)!.GetFighter());
    }

    private void Hold(long effect)
    {
        Hero.Effect.AddEffect(effect, Hero.Uid, null, null);
        battle.Run(1);
    }

    /// <summary>
    /// Seats are child nodes named by number, from "0" on; a seat that doesn't exist throws here.
    /// </summary>
    private static SkillItem CardOf(int seat) => Manager.BattleUsualRoot.Transform.Find("battleskillprefab/root/Group/" + seat)!.Node.Get<SkillItem>()!;

    private static Node Part(int seat, string name) => CardOf(seat).Transform.Find("root/card/Content/" + name)!.Node;

    private static bool IsCovered(int seat) => Part(seat, "ForceEffBG").Active;
}
