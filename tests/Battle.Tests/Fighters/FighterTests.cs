/*
 * Checks what happens to a fighter's hit points, mp, meter and speed when they change, and which
 * events tell of it. Damage goes through AddProp with the foe as its author, mostly by way of Hit,
 * and what AddProp returns is compared with what the property then holds. Some results come at
 * once and others only in a later frame, so the calls to arena.Run between the steps matter. The
 * fighters have no AI, so nothing else interferes.
 */
namespace Battle.Tests.Fighters;

public sealed class FighterTests
{
    private readonly Arena arena = new(1, 1);

    private Fighter Hero => arena.Hero;

    private Fighter Foe => arena.Foe;

    private FighterData Data => Hero.Data;

    [Fact]
    public void The_undead_keeps_one_hit_point()
    {
        Hero.AddState(EFightState.UnDead);
        Data[EFightProp.Hp] = 300;
        // The tuple is filled from left to right, so Hit has set change before it is read. The
        // change is the real loss, 300 - 1 = 299, not the 500 asked for.
        Assert.Equal(("1", -299), (Hit(500, out var change), change));
        Assert.False(Hero.isBeforeDie);
    }

    /// <summary>
    /// The highest lock counts, as a share of the 1000 maximum hit points: 0.3 stops 500 - 400 at
    /// 300, where 0.1 would let it fall to 100. A fighter already below the lock loses nothing, but
    /// isn't lifted up to it either.
    /// </summary>
    [Theory]
    [InlineData(0.3, 500, 400, 300)]
    [InlineData(0.3, 300, 400, 300)]
    [InlineData(0.3, 200, 100, 200)]
    [InlineData(0.3, 500, 100, 400)]
    [InlineData(1, 500, 100, 500)]
    public void Locked_hit_points_stop_the_damage(double level, long hp, long damage, long expected)
    {
        Hero.AddState(EFightState.LockHp);
        Hero.AddLockHpPercent(0.1);
        Hero.AddLockHpPercent(level);
        Data[EFightProp.Hp] = hp;
        Hit(damage, out var change);
        Assert.Equal((expected, expected - hp), (Data[EFightProp.Hp], change));
    }

    [Fact]
    public void A_kill_is_told_in_order_and_credited()
    {
        Data[EFightProp.Hp] = 100;
        // Keeps the gain of mp out of the events noted below.
        Data.OnDamageMPAdd = 0;
        var heard = new Heard()
            .On(arena.Scene.Battle, EStatisticsEvent.DmgInReal, EStatisticsEvent.DmgOutReal, EBattleStateView.AddCurKillCount)
            .On(Hero, ESceneObjectEvent.OverDamageIn, ESceneObjectEvent.Prop, ESceneObjectViewEvent.Prop)
            .On(Foe, ESceneObjectEvent.OverDamage, ESceneObjectViewEvent.KillFighter);
        Hit(150, out _);
        // Of 150 damage, 100 is real and 50 is over. Prop(Hp) comes twice because the scene event
        // and the view event have the same name.
        Assert.Equal("DmgInReal(100) DmgOutReal(100) AddCurKillCount(1) KillFighter(1) OverDamageIn(50) OverDamage(50) Prop(Hp) Prop(Hp)", heard.Take());
        Assert.Equal((-50, Foe.Uid), (Data[EFightProp.Hp], Data[EFightProp.LastKillAttacker]));

        Hit(10, out var more);
        Assert.Equal(("", 0L), (heard.Text, more)); // it is falling
    }

    /// <summary>
    /// The cases differ only in the last argument of AddProp, which Hit always passes as false. 150
    /// lost at a rate of 2 gives 30 mp, a price gives none.
    /// </summary>
    [Theory]
    [InlineData(false, 30)]
    [InlineData(true, 0)]
    public void Damage_gives_mp_unless_it_is_a_price(bool isPrice, long expected)
    {
        Data.OnDamageMPAdd = 2;
        Hero.AddProp(EFightProp.Hp, -150, null, true, null, 0, Foe, true, true, isPrice);
        Assert.Equal(expected, Hero.Mp);
    }

    [Fact]
    public void A_revived_hero_can_be_hurt_and_die_again()
    {
        var defenders = arena.Scene.Battle.Defenders!;
        Hit(1000, out _);
        // The fall needs frames to run before Reborn, which then brings back all 1000 hit points.
        arena.Run(3);
        Hero.Reborn();
        arena.Run(2);
        Assert.Equal((1000, 1u), (Data[EFightProp.Hp], defenders.CurKillCount));
        Hit(100, out _);
        Assert.Equal(900, Data[EFightProp.Hp]);
        // Exactly 0 hit points is a death too, and the second kill is counted like the first.
        Hit(900, out _);
        Assert.Equal(2u, defenders.CurKillCount);
        arena.Run(2);
        Assert.IsType<DeadBehavior>(Hero.RunningBehavior);
    }

    /// <summary>
    /// The hit itself leaves -50. The next frame adds the maximum to that, -50 + 1000 = 950, rather
    /// than setting it to 1000. The second round shows that this isn't used up.
    /// </summary>
    [Fact]
    public void Who_cannot_die_is_filled_up_every_time()
    {
        Hero.SetCannotDie(true);
        for (var i = 0; i < 2; i++)
        {
            Data[EFightProp.Hp] = 100;
            Hit(150, out _);
            Assert.Equal(-50, Data[EFightProp.Hp]);
            arena.Run(1);
            Assert.Equal(950, Data[EFightProp.Hp]);
        }
    }

    /// <summary>
    /// The damage is still told in full for the statistics, though the hit points stay at 1000.
    /// </summary>
    [Fact]
    public void The_boss_of_some_battles_loses_nothing()
    {
        var arena = new Arena(1, 1, (uint)EBattleType.HeroTry);
        var boss = arena.Foe;
        boss.Data.Cfg = Rows.Of<monster_cfg>(2, new { MonsterType = EUnitType.Boss });
        var heard = new Heard().On(arena.Scene.Battle, EStatisticsEvent.DmgOutReal);
        boss.AddProp(EFightProp.Hp, -300, null, true, null, 0, arena.Hero, true, true, false);
        Assert.Equal((1000, "DmgOutReal(300)"), (boss.Data[EFightProp.Hp], heard.Text));
    }

    /// <summary>
    /// Both setters stop at 1000, but only SetMp tells the 5 that are too many, and does so before
    /// the change. Setting 0 on an empty fighter is told as well.
    /// </summary>
    [Theory]
    [InlineData(1005, true, "OverMp(5) ChangeMp(1000)")]
    [InlineData(1005, false, "ChangeMp(1000)")]
    [InlineData(0, true, "ChangeMp(0)")]
    public void Mp_has_a_maximum(long value, bool tells, string events)
    {
        var heard = new Heard().On(Hero, ESceneObjectEvent.OverMp, ETeamEvent.ChangeMp);
        if (tells) Hero.SetMp(value, false);
        else Hero.SetMpForce(value);
        Assert.Equal(events, heard.Text);
    }

    /// <summary>
    /// DoMPCost takes nothing itself, the frames do: at 30 frames a second, 25 a second makes 25 *
    /// 6 / 30 = 5. Once mp has reached 0 the drain is over, so the 10 set afterwards stay.
    /// </summary>
    [Fact]
    public void A_drain_takes_so_much_a_second_until_nothing_is_left()
    {
        Hero.SetMp(100, false);
        Hero.DoMPCost(50, 25);
        Assert.Equal(100, Hero.Mp);
        arena.Run(6);
        Assert.Equal(95, Hero.Mp);
        Hero.DoMPCost(50, 5);
        arena.Run(200);
        Assert.Equal(0, Hero.Mp);
        Hero.SetMp(10, false);
        arena.Run(10);
        Assert.Equal(10, Hero.Mp);
    }

    /// <summary>
    /// -20000 is minus 200 percent, which would turn the gain of 50 into a loss of 50. It stops at
    /// 0, and the event still comes.
    /// </summary>
    [Fact]
    public void Effects_may_take_the_whole_gain()
    {
        var heard = new Heard().On(Hero, ESceneObjectEvent.AddMp);
        Data[EFightProp.EffMpRecoverChangePercent] = -20000;
        Hero.AddMp(50, true, false);
        Assert.Equal((0, "AddMp(0)"), (Hero.Mp, heard.Text));
    }

    [Fact]
    public void The_meter_fills_and_runs_empty()
    {
        Data[EFightProp.lxy_max] = 3;
        Data[EFightProp.lxy_inc] = 5000;
        Data[EFightProp.lxy_dec] = 1000;
        arena.Run(20);
        Assert.Equal(2, Data[EFightProp.LXY]);
        arena.Run(60);
        Assert.Equal(3, Data[EFightProp.LXY]);
        // Only Decrease is set here; the frames themselves turn the state back to Increase.
        Data[EFightProp.LXYState] = (long)ELXYState.Decrease;
        arena.Run(30);
        Assert.Equal((long)ELXYState.Increase, Data[EFightProp.LXYState]);
    }

    /// <summary>
    /// The step is speed * (1 + change / 10000) / 30, rounded to four places: 4 * 1.5 / 30 = 0.2. A
    /// speed of 0 counts as 5, and a slowdown leaves at least a tenth, 0.4 / 30 = 0.0133.
    /// </summary>
    [Theory]
    [InlineData(4, 0, 0.1333)]
    [InlineData(4, 5000, 0.2)]
    [InlineData(0, 0, 0.1667)]
    [InlineData(4, -7500, 0.0333)]
    [InlineData(4, -10000, 0.0133)] // a tenth is left
    [InlineData(4, -12500, 0.0133)]
    public void Speed_is_a_step_a_frame(long speed, long change, double step)
    {
        Data[EFightProp.Speed] = speed;
        Data[EFightProp.EffMoveSpeedChange] = change;
        Assert.Equal(step, Hero.FrameSpeed, 12);
    }

    /// <summary>
    /// Both stand on the same spot, so only the sign can differ. They have to be placed before
    /// initTeamDis measures.
    /// </summary>
    [Fact]
    public void Distance_to_the_centre_is_signed_by_the_facing()
    {
        arena.Place(Hero, -2).Place(Foe, -2);
        Hero.initTeamDis();
        Foe.initTeamDis();
        Assert.Equal((-4, 4), (Hero.teamDistance, Foe.teamDistance));
    }

    /// <summary>
    /// Takes the damage as a positive number. The result is the hit points left, as text, and
    /// change is what AddProp says was really taken.
    /// </summary>
    private string Hit(long damage, out long change)
    {
        change = Hero.AddProp(EFightProp.Hp, -damage, null, true, null, 0, Foe, true, true, false);
        return Data[EFightProp.Hp].ToString();
    }
}
