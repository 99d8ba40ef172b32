/*
 * Compares the boss panels of a battle with the battle's own data: which boss is bound, whose
 * overhead bar gives way, how health splits into layers and which damage is counted. Tests that
 * fight start from a named fight or inline JSON, wait until the panel is there and then read its
 * labels and pictures. Damage is checked through the DmgOut event, by listening to real blows or
 * by dispatching a made-up one. BarOf and HasBar look at the bar over a fighter, and LooksOf takes
 * a snapshot of a panel to compare before and after a restart.
 */
using Game.Assets.Pools;
using Game.Widgets.Images;
using TamselCore;
using static BattleDef;

namespace Game.Tests.Battle;

/// <summary>What the player sees of a boss's hit points, and of the damage that is to beat a record.</summary>
public sealed class BossPanelTests : IDisposable
{
    /// <summary>
    /// Both bosses have sid 2050, so nothing but their seat and the object itself tells them apart;
    /// tests have to compare references.
    /// </summary>
    private const string TwoBosses = """
        {
          "sid": 3001, "seed": 3, "fight_type": 19,
          "attacker_team": [{ "fights": [{ "sid": 1010, "index": 1 }, { "sid": 1030, "index": 2 }], "combine_skill": [90001, 90002, 90003] }],
          "defender_team": [{ "fights": [{ "sid": 2050, "index": 1 }, { "sid": 2050, "index": 2 }] }]
        }
        """;

    private PlayedBattle battle = null!; // not every case fights

    /// <summary>
    /// Searched for again at each access, so it can't go stale, but it needs a battle whose view is
    /// already built.
    /// </summary>
    private Transform Panel => battle.View.UiRoot!.Find("BossRoots")!;

    private string Layers => Panel.Find("HpBar/HpSlider/TxtHpLayer")!.Node.Get<Label>()!.Text;

    public void Dispose() => battle?.Dispose();

    [Fact]
    public void A_boss_of_a_later_wave_brings_its_panel()
    {
        battle = new(PlayedBattle.Fight("bouts"));
        battle.NextWave();
        Assert.Null(battle.View.BossHP);
        battle.NextWave();
        battle.RunUntil(() => battle.View.BossHP != null);
        battle.Run(2);
        var boss = battle.Foes.AllFighters!.First(foe => foe!.UnitType == EUnitType.Boss)!;
        Assert.Same(boss, battle.View.BossHP!.BindSceneObject);
        Assert.True(Panel.Node.ActiveInScene);
        // The panel already shows this boss's health, so the bar over its head must be hidden.
        Assert.False(HasBar(boss));
    }

    [Fact]
    public void Each_boss_that_stands_shows_its_health()
    {
        battle = new(TwoBosses);
        battle.RunUntil(() => battle.View.BossHP != null);
        battle.Run(5);
        var (first, second) = (battle.Foes.AllFighters![0]!, battle.Foes.AllFighters[1]!);
        // The panel has room for one boss: the first has it and loses its overhead bar, while the
        // second keeps its own until it moves into the panel.
        Assert.Equal((false, true), (HasBar(first), HasBar(second)));
        PlayedBattle.Beat(first);
        battle.Run(20);
        Assert.Same(second, battle.View.BossHP!.BindSceneObject);
        // The second boss still has all its layers, so the label must give the full number from
        // its configuration.
        Assert.Equal("X" + second.Data.Cfg!.HPNum, Layers);
        Assert.False(HasBar(second));
    }

    [Fact]
    public void The_panel_takes_over_the_boss_of_a_battle_that_starts_over()
    {
        battle = new(PlayedBattle.Fight("bells"));
        battle.RunUntil(() => battle.View.BossHP != null);
        battle.Run(30);
        // Called to drop what was logged so far; the check below is about errors from the restart
        // alone.
        battle.TakeErrors();
        battle.Restart();
        Assert.Same(battle.Foes.AllFighters!.First(foe => foe!.UnitType == EUnitType.Boss), battle.View.BossHP!.BindSceneObject);
        Assert.DoesNotContain(battle.TakeErrors(), static line => line.Contains("Have no card id"));
    }

    [Fact]
    public void Nothing_is_charged_before_the_first_skill()
    {
        battle = new(PlayedBattle.Fight("bells"));
        battle.RunUntil(() => battle.View.BossHP != null);
        battle.Run(2);
        Assert.False(Panel.Find("HpBar/GuideSlider")!.Node.Active);
    }

    [Fact]
    public void Nothing_floats_over_a_boss_in_the_dark()
    {
        battle = new(PlayedBattle.Fight("bells"));
        battle.RunUntil(() => battle.View.BossHP != null);
        battle.Heroes.AddSP(3, false);
        battle.Run(10);
        battle.Aim(0, -2);
        Assert.True(BattleView.BattleViewPause);
        // Looks at the graphics below the bar one by one and asks for ActiveInScene, so a part
        // hidden through its parent counts as hidden too.
        Assert.DoesNotContain(BarOf(battle.View.BossHP!.BindSceneObject!).GetAll<Graphic>(Reach.Below), part => part.Node.ActiveInScene);
        battle.Drop(2);
    }

    [Fact]
    public void A_blow_leaves_the_bar_in_its_place()
    {
        battle = new(PlayedBattle.Fight("bells"));
        battle.RunUntil(() => battle.View.BossHP != null);
        var (bar, boss) = ((UiRect)Panel.Find("HpBar")!, battle.View.BossHP!.BindSceneObject!);
        var (place, health) = (bar.AnchoredPosition, boss.Data[EFightProp.Hp]);
        battle.RunUntil(() => boss.Data[EFightProp.Hp] < health);
        // Without this wait the next one would be met at once by a bar that has not moved yet, and
        // the test would prove nothing about its return.
        battle.RunUntil(() => bar.AnchoredPosition != place);
        battle.RunUntil(() => bar.AnchoredPosition == place);
    }

    /// <summary>The layers hold all of it, and none is empty.</summary>
    [Theory]
    [InlineData(1000, 3, 334, 3)]
    [InlineData(1000, 0, 1000, 1)]
    [InlineData(5, 9, 1, 5)]
    [InlineData(9, 4, 3, 3)]
    [InlineData(33_554_435, 2, 16_777_218, 2)]
    [InlineData(67_108_865, 5, 13_421_773, 5)]
    [InlineData(4_000_000_007, 1000, 4_000_001, 1000)]
    public void Layers_add_up_to_the_health(long health, long wanted, long size, long count)
    {
        // The expected size is the health divided by the wanted layers, rounded up, with 0 wanted
        // taken as 1. For 9 and 4 that gives 3, and three layers of 3 already hold all 9, so the
        // count is 3 and not 4.
        var layers = BossLayers.Of(health, wanted);
        Assert.Equal((size, count), (layers.Size, layers.Count));
        // The top layer takes what the full ones below leave over: 1000 in layers of 334 leaves
        // 1000 - 2 * 334 = 332. The check below keeps it from being empty or larger than the rest.
        Assert.Equal(health, layers.Top + layers.Size * (layers.Count - 1));
        Assert.InRange(layers.Top, 1, layers.Size);
    }

    /// <summary>Also where single precision can't tell the totals apart.</summary>
    [Theory]
    [InlineData(5000, 4999, false)]
    [InlineData(5000, 5000, false)]
    [InlineData(5000, 5001, true)]
    [InlineData(40_000_000_001, 40_000_000_000, false)]
    [InlineData(40_000_000_001, 40_000_000_001, false)]
    [InlineData(40_000_000_001, 40_000_000_002, true)]
    public void Only_a_broken_record_is_announced(long record, long total, bool isBroken)
    {
        battle = new(PlayedBattle.Fight("bells"));
        PlayedBattle.Manager.IsBegin = false;
        // Near 40,000,000,001 neighbouring float values lie 4096 apart, so the three totals tried
        // there would all look equal to the record; they have to be compared as whole numbers.
        PlayedBattle.Manager.RecordDamage = record;
        SeasonBossView? panel = null;
        // The template may arrive some frames later, so the callback adds the view and hands it
        // over, and the test waits for it.
        FPoolManager.Instance.LoadObjectFromPool("UI/Battle/RoutineBossRoots", battle.View.UiRoot, (_, template) => panel = template!.Node.Add<SeasonBossView>());
        battle.RunUntil(() => panel != null);
        battle.Run(32);
        var hero = battle.Heroes.AllFighters![0];
        // A single made-up deed carries the whole total, so the record is passed, met or missed in
        // one step.
        battle.Scene.Battle.DispatchEvent(EStatisticsEvent.DmgOut, new Deed(total, hero, battle.Foes.AllFighters![0], null));
        var label = panel!.Transform.Find("DmgBar/RecordContent/imgDes")!.Node.Get<LumoImage>()!;
        for (var i = 0; i < 70; i++)
        {
            battle.Run(1);
            // Checked in each frame, as a wrong announcement that soon vanished would escape the
            // check after the loop. A broken record may take its time, so there the last frame
            // decides.
            if (!isBroken) Assert.Equal("ui_zd_boss_zongshanghai_txt", label.SpriteName);
        }
        Assert.Equal(isBroken ? "ui_zd_boss_xinjilu_txt" : "ui_zd_boss_zongshanghai_txt", label.SpriteName);
    }

    /// <summary>
    /// Some count every blow of the player's side, some only what the boss itself suffers; all of them only what this fight has dealt.
    /// </summary>
    [Theory]
    [InlineData(3004, EBattleType.WorldBoss, "WorldBossRoots", false)]
    [InlineData(3005, EBattleType.GuildBoss, "GuildBossRoots", false)]
    [InlineData(3006, EBattleType.RogueLikeBoss, "RogueLikeBossRoots", true)]
    [InlineData(3007, EBattleType.SeasonBoss, "RoutineBossRoots", false)]
    [InlineData(3008, EBattleType.Siege, "DamageBarBossRoots", false)]
    [InlineData(3009, EBattleType.HeroTry, "RoutineBossRoots", true)]
    [InlineData(3010, EBattleType.HeianBenYuan, "RoutineBossRoots", false)]
    public void The_panel_of_a_boss_counts_the_damage_of_its_battle(int stage, EBattleType type, string panel, bool isBossAlone)
    {
        // With two dollar signs, double braces insert a value and single ones stay JSON. The
        // second foe, 2010, is there so that damage to the boss and damage to all foes differ.
        battle = new($$"""
            {
              "sid": {{stage}}, "seed": 3, "fight_type": {{(uint)type}},
              "attacker_team": [{ "fights": [{ "sid": 1010, "index": 1 }, { "sid": 1030, "index": 2 }, { "sid": 1050, "index": 3 }] }],
              "defender_team": [{ "fights": [{ "sid": 2050, "index": 1 }, { "sid": 2010, "index": 2 }] }]
            }
            """);
        var (dealt, all) = (0L, 0L);
        battle.Scene.Battle.AddEvent(EStatisticsEvent.DmgOut, args =>
        {
            // Blows by the defenders, and deeds that don't fit the pattern, count neither for the
            // panel nor for the record.
            if (args is not [long damage, Fighter { TeamType: ETeamType.Attacker }, Fighter target, ..]) return;
            all += damage;
            if (!isBossAlone || target.UnitType == EUnitType.Boss) dealt += damage;
        });
        battle.RunUntil(() => battle.View.UiRoot!.Find(panel) is { Node.ActiveInScene: true });
        var number = battle.View.UiRoot!.Find(panel + "/DmgBar/TxtTotalDmg")!.Node.Get<Label>()!;
        var first = LooksOf(panel);
        // The label may read "total/limit", of which the part before the slash counts; text that
        // is no number counts as 0.
        long Shown() => long.TryParse(number.Text.Split('/')[0], out var shown) ? shown : 0;
        var before = Shown();
        // Set back in the same frame in which the label was read, so damage dealt before the panel
        // appeared drops out of the comparison. The sum in "all" runs on, since the record needs
        // the whole fight.
        dealt = 0;
        battle.Run(150);
        Assert.InRange(dealt, 1, long.MaxValue);
        Assert.Equal(dealt, Shown() - before);

        // more than the same fight deals again in no more time, less than both together
        PlayedBattle.Manager.RecordDamage = all * 5 / 4;
        battle.TakeErrors();
        battle.Restart();
        // The snapshot dates from the panel's first appearance, so words and bars must have gone
        // back to that state.
        Assert.Equal(first, LooksOf(panel));
        dealt = 0;
        battle.Run(150);
        Assert.InRange(dealt, 1, long.MaxValue);
        // Nothing is subtracted this time: after a restart the panel has to count from zero.
        Assert.Equal(dealt, Shown());
        var record = battle.View.UiRoot!.Find(panel + "/DmgBar/RecordContent/imgDes")?.Node.Get<LumoImage>()!;
        // Not all of these panels have a record picture; where it is missing there is nothing to
        // check.
        if (record != null) Assert.Equal("ui_zd_boss_zongshanghai_txt", record.SpriteName);
        Assert.Empty(battle.TakeErrors());
    }

    /// <summary>Whoever wins has filled the bar.</summary>
    [Fact]
    public void No_reward_asks_for_more_damage_than_the_foes_can_suffer()
    {
        battle = new(PlayedBattle.Fight("bells"));
        // Walks up from 1 while the next id exists, so it stops before the first gap: with ids 1,
        // 2 and 3 it ends at 3. That row is taken as the highest reward.
        var (tables, last) = (ConfigManager.Instance, 1L);
        while (tables.Contains<guild_boss_reward_cfg>(last + 1)) last++;
        Assert.InRange(tables.GetConfigFromDic<guild_boss_reward_cfg>(last)!.damage, 1, battle.Foes.AllFighters!.Sum(static foe => foe?.Data[EFightProp.MaxHp] ?? 0));
    }

    /// <summary>The reward has been counted by then.</summary>
    [Fact]
    public void What_burns_on_after_the_end_does_not_count()
    {
        battle = new($$"""
            {
              "sid": 3004, "seed": 3, "fight_type": {{(uint)EBattleType.WorldBoss}},
              "attacker_team": [{ "fights": [{ "sid": 1010, "index": 1 }] }], "defender_team": [{ "fights": [{ "sid": 2050, "index": 1 }] }]
            }
            """);
        battle.RunUntil(() => battle.View.UiRoot!.Find("WorldBossRoots") is { Node.ActiveInScene: true });
        var number = battle.View.UiRoot!.Find("WorldBossRoots/DmgBar/TxtTotalDmg")!.Node.Get<Label>()!;
        var hero = battle.Heroes.AllFighters![0]!;
        battle.RunUntil(() => long.TryParse(number.Text, out _));
        // He is the only attacker, so his defeat ends the battle.
        PlayedBattle.Beat(hero);
        battle.RunUntil(() => battle.Scene.Battle.BattleOver);
        var counted = number.Text;
        battle.Scene.Battle.DispatchEvent(EStatisticsEvent.DmgOut, new Deed(832, hero, battle.Foes.AllFighters![0], null));
        Assert.Equal(counted, number.Text);
    }

    /// <summary>All words, and how full the bars are.</summary>
    private string LooksOf(string panel)
    {
        var root = battle.View.UiRoot!.Find(panel)!;
        // Labels whose parent has "CD" in its name are left out, so their text may differ between
        // two snapshots that count as equal.
        var words = root.Node.GetAll<Label>(Reach.AllBelow).Where(label => !label.Transform.Parent!.Name.Contains("CD")).Select(label => label.Name + ":" + label.Text);
        return string.Join(' ', words.Concat(root.Find("DmgBar")!.Node.GetAll<LumoImage>(Reach.AllBelow).Select(bar => $"{bar.Name}:{bar.FillAmount}")));
    }

    /// <summary>
    /// Compares by reference, as two foes can be of the same kind. First throws when a fighter has
    /// no bar item at all, so HasBar returns false for a hidden bar, not for a missing one.
    /// </summary>
    private static Node BarOf(Fighter fighter) =>
        PlayedBattle.Manager.TopBarRoot!.GetAll<BattleFighterTopItem>(Reach.AllBelow).First(bar => ReferenceEquals(bar.BindSceneObject, fighter)).Node;

    private static bool HasBar(Fighter fighter) => BarOf(fighter).Transform.Find("root/BarDef/HpSlider")!.Node.ActiveInScene;
}
