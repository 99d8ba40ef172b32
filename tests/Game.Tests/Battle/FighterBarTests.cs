using Game.Assets.Pools;
using static BattleDef;

namespace Game.Tests.Battle;

/// <summary>Bars over the fighters and marks under them, through death, rebirth and restart.</summary>
public sealed class FighterBarTests : IDisposable
{
    private const long Rally = 30401;

    private readonly PlayedBattle battle;

    public FighterBarTests()
    {
        battle = new(PlayedBattle.Fight("bells"));
        battle.RunUntil(() => battle.View.BossHP != null && battle.Foes.AllFighters!.OfType<Fighter>().All(static foe => BarOf(foe) != null));
        battle.Run(5);
    }

    private static BattleManager Manager => BattleManager.Inst;

    public void Dispose() => battle.Dispose();

    [Fact]
    public void The_killing_blow_shows_its_number_then_the_bar_goes()
    {
        var foe = battle.Foes.AllFighters![1]!;
        Manager.IsBegin = false;
        battle.Run(60);
        Manager.IsBegin = true;
        var before = Numbers();
        foreach (var part in (double[])[0.1, 0.1, 2]) foe.AddProp(EFightProp.Hp, -(long)(foe.Data[EFightProp.MaxHp] * part));
        var shown = new HashSet<string>();
        for (var i = 0; i < 12; i++)
        {
            battle.Run(1);
            shown.UnionWith(Numbers());
            if (i < 4) Assert.True(BarOf(foe)!.Active);
        }
        Assert.Contains("-" + (long)(foe.Data[EFightProp.MaxHp] * 2.0), shown.Except(before));
        Assert.False(BarOf(foe)!.Active);
    }

    /// <summary>The second one is put out by it.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(2)]
    public void What_fell_while_the_screen_was_cleared_is_told_afterwards(double part)
    {
        var (foe, bars) = (battle.Foes.AllFighters![1]!, battle.View.fighterTopView!);
        var loss = (long)(foe.Data[EFightProp.MaxHp] * part) + 1;
        bars.HideAllHP();
        foe.AddProp(EFightProp.Hp, -loss);
        battle.Run(30);
        bars.ShowAllHP();
        battle.RunUntil(() => Numbers().Contains("-" + loss));
        battle.Run(2);
        Assert.Equal(part < 1, BarOf(foe)!.Active);
    }

    /// <summary>It ends the battle in the same picture.</summary>
    [Theory]
    [InlineData(ETeamType.Attacker)]
    [InlineData(ETeamType.Defender)]
    public void The_last_blow_of_a_battle_shows_its_number(ETeamType side)
    {
        var last = 0L;
        foreach (var fighter in battle.Scene.Battle.GetTeamData(side)!.AllFighters!.OfType<Fighter>())
        {
            fighter.Hear<PropChange>(ESceneObjectViewEvent.Prop, change => last = change is { Prop: EFightProp.Hp, Loss: > 0 } ? change.Loss : last);
            fighter.AddProp(EFightProp.Hp, -10); // the second number waits
            PlayedBattle.Beat(fighter);
        }
        battle.RunUntil(() => battle.Scene.Battle.BattleOver);
        battle.Run(1);
        Assert.False(Manager.TopBarRoot!.Active);
        Assert.Contains("-" + last, Numbers());
    }

    [Fact]
    public void Who_is_reborn_keeps_the_bar()
    {
        var foe = battle.Foes.AllFighters![1]!;
        PlayedBattle.Beat(foe);
        battle.Run(10);
        Assert.False(BarOf(foe)!.Active);
        foe.Reborn();
        battle.Run(5);
        foe.AddProp(EFightProp.Hp, -10);
        battle.Run(10);
        Assert.True(BarOf(foe)!.Active);
    }

    /// <summary>Held still, with no hit points, until the battle goes on and fills them up.</summary>
    [Fact]
    public void Who_cannot_die_keeps_the_bar()
    {
        var foe = battle.Foes.AllFighters![1]!;
        foe.SetCannotDie(true);
        Manager.IsBegin = false;
        PlayedBattle.Beat(foe);
        battle.Run(60);
        Manager.IsBegin = true;
        battle.Run(10);
        Assert.False(foe.IsDie);
        Assert.True(BarOf(foe)!.Active);
    }

    [Fact]
    public void A_restart_begins_with_a_clean_picture()
    {
        var boss = battle.View.BossHP!.BindSceneObject!;
        boss.Effect.AddEffect(Rally, boss.Uid, null, null);
        var marks = battle.View.fighterFootView!;
        var first = ViewOf(battle.Heroes.AllFighters![0]!);
        marks.SetFootView(first);
        marks.HideFoot(first);
        marks.SetFootView(ViewOf(battle.Heroes.AllFighters[1]!));
        battle.RunUntil(() => Icons() > 0);
        Assert.Equal(1, Icons());

        Manager.RestartGame([], []);
        battle.RunUntil(() => battle.Scene.Frame is > 0 and < 20 && !Manager.Pause);
        battle.Run(3);
        var fighters = battle.Heroes.AllFighters!.Concat(battle.Foes.AllFighters!).OfType<Fighter>().ToArray();
        Assert.Equal(fighters.Length, Manager.TopBarRoot!.GetAll<BattleFighterTopItem>(Reach.AllBelow).Length);
        Assert.All(fighters, fighter => Assert.NotNull(BarOf(fighter)));
        Assert.Equal(0, Icons());
        marks.SetFootView(ViewOf(battle.Heroes.AllFighters![0]!));
        Assert.Single(Manager.FighterRoot.GetAll<BattleFighterFootItem>(Reach.Below));

        int Icons() => battle.View.UiRoot!.Find("BossRoots/BuffRoot")!.Node.GetAll<BuffItem>(Reach.Below).Count(icon => icon.Node.ActiveInScene);
    }

    [Fact]
    public void A_bar_that_could_not_be_made_is_asked_for_again()
    {
        var (hero, bars) = (ViewOf(battle.Heroes.AllFighters![0]!), battle.View.fighterTopView!);
        bars.DisableAllHp();
        battle.Run(1);
        FPoolManager.Instance.isActive = false;
        bars.SetHpView(hero);
        FPoolManager.Instance.isActive = true;
        bars.SetHpView(hero);
        bars.SetHpView(hero);
        battle.RunUntil(() => bars.GetFighterTopItem(hero) != null);
        battle.Run(2);
        Assert.Single(Manager.TopBarRoot!.GetAll<BattleFighterTopItem>(Reach.AllBelow));
    }

    private string[] Numbers() =>
        [.. battle.View.Transform.Find("TipsRoots/DamageBar")!.Node.GetAll<Label>(Reach.Below).Where(static label => label.Node.ActiveInScene).Select(static label => label.Text)];

    private static FighterView ViewOf(Fighter fighter) => Manager.GetSceneObject<FighterView>(fighter.Uid)!;

    private static Node? BarOf(Fighter fighter) =>
        Array.Find(Manager.TopBarRoot!.GetAll<BattleFighterTopItem>(Reach.AllBelow), bar => ReferenceEquals(bar.BindSceneObject, fighter))?.Node;
}
