using Game.Assets.Pools;
using Game.Widgets.Images;
using TamselCore;
using static BattleDef;

namespace Game.Tests.Battle;

/// <summary>What the player sees of a boss's hit points, and of the damage that is to beat a record.</summary>
public sealed class BossPanelTests : IDisposable
{
    private const string TwoBosses = """
        {
          "sid": 3001, "seed": 3, "fight_type": 19,
          "attacker_team": [{ "fights": [{ "sid": 1010, "index": 1 }, { "sid": 1030, "index": 2 }], "combine_skill": [90001, 90002, 90003] }],
          "defender_team": [{ "fights": [{ "sid": 2050, "index": 1 }, { "sid": 2050, "index": 2 }] }]
        }
        """;

    private PlayedBattle battle = null!; // not every case fights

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
        Assert.False(HasBar(boss));
    }

    [Fact]
    public void Each_boss_that_stands_shows_its_health()
    {
        battle = new(TwoBosses);
        battle.RunUntil(() => battle.View.BossHP != null);
        battle.Run(5);
        var (first, second) = (battle.Foes.AllFighters![0]!, battle.Foes.AllFighters[1]!);
        Assert.Equal((false, true), (HasBar(first), HasBar(second)));
        PlayedBattle.Beat(first);
        battle.Run(20);
        Assert.Same(second, battle.View.BossHP!.BindSceneObject);
        Assert.Equal("X" + second.Data.Cfg!.HPNum, Layers);
        Assert.False(HasBar(second));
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
        Assert.DoesNotContain(BarOf(battle.View.BossHP!.BindSceneObject!).GetAll<Graphic>(Reach.Below), part => part.Node.ActiveInScene);
        battle.Drop(2);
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
        var layers = BossLayers.Of(health, wanted);
        Assert.Equal((size, count), (layers.Size, layers.Count));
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
        PlayedBattle.Manager.RecordDamage = record;
        SeasonBossView? panel = null;
        FPoolManager.Instance.LoadObjectFromPool("UI/Battle/RoutineBossRoots", battle.View.UiRoot, (_, template) => panel = template!.Node.Add<SeasonBossView>());
        battle.RunUntil(() => panel != null);
        battle.Run(32);
        var hero = battle.Heroes.AllFighters![0];
        battle.Scene.Battle.DispatchEvent(EStatisticsEvent.DmgOut, new Deed(total, hero, battle.Foes.AllFighters![0], null));
        var label = panel!.Transform.Find("DmgBar/RecordContent/imgDes")!.Node.Get<LumoImage>()!;
        for (var i = 0; i < 70; i++)
        {
            battle.Run(1);
            if (!isBroken) Assert.Equal("ui_zd_boss_zongshanghai_txt", label.SpriteName);
        }
        Assert.Equal(isBroken ? "ui_zd_boss_xinjilu_txt" : "ui_zd_boss_zongshanghai_txt", label.SpriteName);
    }

    private static Node BarOf(Fighter fighter) =>
        PlayedBattle.Manager.TopBarRoot!.GetAll<BattleFighterTopItem>(Reach.AllBelow).First(bar => ReferenceEquals(bar.BindSceneObject, fighter)).Node;

    private static bool HasBar(Fighter fighter) => BarOf(fighter).Transform.Find("root/BarDef/HpSlider")!.Node.ActiveInScene;
}
