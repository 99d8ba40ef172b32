/*
 * Checks how trigger and missile rows become what a battle works with. BattleUtils.SetTrigger
 * fills a TriggerDatas, BattleUtils.SetMissles fills an array with scaled missle_cfg copies, and
 * Create on a missile row builds the flying effect. The scale goes into the copies while the rows
 * keep their values, because the same rows serve several battles. The size of end missiles is
 * remembered per scene, so the order of calls on one scene matters.
 */
namespace Battle.Tests.Configs;

[Collection("log")]
public sealed class TimelineTests
{
    /// <summary>
    /// xUnit makes a new instance for each case, so no scene carries remembered missile sizes into
    /// the next test.
    /// </summary>
    private readonly BattleScene scene = new Arena(1, 1).Scene;

    [Fact]
    public void A_frame_takes_the_fighters_scale()
    {
        var row = Rows.Of<battle_trigger_data_cfg>(5, new { Delay = -1.0, AttackR = 1.23456, AttackAngel = 90.0, StaticTime = 0.8, RelativePosition = 2.0 });
        var early = Rows.Of<battle_trigger_data_cfg>(6, new { Delay = -5e-11 });
        var timeline = new TriggerDatas();
        BattleUtils.SetTrigger(Rows.Of<battle_trigger_cfg>(5, new { TriggerData = (battle_trigger_data_cfg[])[row, early] }), timeline, 1.5);

        var frame = timeline.Datas![0];
        frame.data = new SkillData(0, 1, 0, ETeamType.Attacker);
        // AttackR is scaled before it is rounded to four places: 1.23456 * 1.5 = 1.85184 gives
        // 1.8518, where rounding first would give 1.8519. The angle turns from degrees into
        // radians.
        Assert.Equal((1.8518000000000001, 1.5707963267948966, 3.0), (frame.AttackR, frame.AttackAngel, frame.RelativePosition));
        // A Delay of -1 becomes 2 to the power of 63, while -5e-11 stays as it is; StaticTime is
        // not scaled.
        Assert.Equal((9.223372036854775808e18, -5e-11, 0.8), (frame.Delay, timeline.Datas[1].Delay, timeline.StaticTime));
    }

    [Fact]
    public void A_missile_is_scaled_once()
    {
        var row = Missile(1, new
        {
            AttackR = 1.23456, RandomBornR = 0.33333, AngularSpeed = 180.0, RelativePosition = new[] { 1.0, 2 }, BezierEndPosition = new[] { 1.0, 2, 3 },
        });
        var scaled = new missle_cfg(row, 1.5);
        // RandomBornR is scaled without rounding, and AngularSpeed is only turned into radians.
        Assert.Equal((1.8518000000000001, 0.33333 * 1.5, Math.PI), (scaled.AttackR, scaled.RandomBornR, scaled.AngularSpeed));
        Assert.Empty(scaled.RelativePosition);
        Assert.Equal([1.5, 3, 4.5], scaled.BezierEndPosition);
        // Copying a scaled copy at scale 2 must change nothing, or sizes would grow with each
        // pass.
        Assert.Equivalent(scaled, new missle_cfg(scaled, 2));

        var fixedSize = new missle_cfg(Missile(1, new { AttackR = 1.23456, IgnoreGlobalScale = true, BezierEndPosition = new[] { 1.0, 2, 3 } }), 2);
        // IgnoreGlobalScale holds AttackR at its rounded 1.2346 but not the Bezier point, whose 2
        // still becomes 4.
        Assert.Equal((1.2346000000000001, 4.0), (fixedSize.AttackR, fixedSize.BezierEndPosition[1]));
    }

    /// <summary>Within a battle the first fighter settles the size of end missiles; other battles know nothing of it.</summary>
    [Fact]
    public void Making_missiles_leaves_the_rows_alone()
    {
        var end = Missile(2, new { AttackR = 1.0 });
        var effects = new battle_effect_cfg?[][] { [Rows.Of<battle_effect_cfg>(3, new { EffectType = ESkillEffectType.EffBreak })] };
        missle_cfg?[] rows = [Missile(1, new { AttackR = 1.0, EndMissle = (missle_cfg?[])[end], TargetEffects = effects })];

        Assert.Equal((1.0, 1.0), Sizes(rows, 1, scene));
        // The scene remembers the end missile made at scale 1, so only the outer one doubles; a
        // new scene doubles both.
        Assert.Equal((2.0, 1.0), Sizes(rows, 2, scene));
        Assert.Equal((2.0, 2.0), Sizes(rows, 2, new Arena(1, 1).Scene));
        Assert.Same(end, rows[0]!.EndMissle[0]);
        Assert.IsType<battle_effect_cfg>(effects[0][0]);
    }

    [Fact]
    public void An_unknown_missile_leaves_its_place_empty()
    {
        using var log = new LogLines();
        var made = new missle_cfg?[2];
        // The null keeps its index, so places in made still match those in the rows, and it costs
        // one error line.
        BattleUtils.SetMissles([Missile(1), null], made, 1, scene);
        Assert.NotNull(made[0]);
        Assert.Null(made[1]);
        Assert.Single(log.Errors);
    }

    [Theory]
    [InlineData(EBulletMove.Line, typeof(EffMissleLine))]
    [InlineData(EBulletMove.Trace, typeof(EffMissleTrace))]
    [InlineData(EBulletMove.ParaCurve, typeof(EffMissleParaCurve))]
    [InlineData(EBulletMove.Wall, typeof(EffWall))]
    [InlineData(EBulletMove.Chain, typeof(EffMissleChain))]
    [InlineData((EBulletMove)77, typeof(EffMissleLine))]
    public void The_trajectory_chooses_the_missile(EBulletMove trajectory, Type expected)
    {
        // Seven numbers give two points of three, and the seventh is dropped. Trajectory 77 falls
        // back to EffMissleLine.
        var row = Missile(1, new { Trajectory = trajectory, BezierPositionExt = new double[] { 0, 1, 2, 3, 4, 5, 6 } });
        var hero = scene.Battle.Attackers!.ArrayAll![0];
        var missile = (EffMissle)row.Create(hero, hero.Uid, null, null);
        Assert.IsType(expected, missile);
        Assert.Equal([new QVVector3d(0, 1, 2), new QVVector3d(3, 4, 5)], missile.BezierPosition!);
        Assert.Equal(1000, missile.NowProps[(int)EFightProp.MaxHp]);
    }

    [Fact]
    public void A_missile_may_inherit_whom_the_last_one_hit()
    {
        var hero = scene.Battle.Attackers!.ArrayAll![0];
        var first = (EffMissle)Missile(1).Create(hero, 1, null, null);
        first.HitUids.Add(7);
        first.NowProps[(int)EFightProp.MissleCurHit] = 7;
        first.NowProps[(int)EFightProp.MisslePrevHit] = 6;
        // MissleCurHit passes on either way; InheritHitTarget decides over HitUids and
        // MisslePrevHit.
        Assert.Equal((0, 7, 0), Inherited(Missile(1)));
        Assert.Equal((1, 7, 6), Inherited(Missile(1, new { InheritHitTarget = true })));

        (int, long, long) Inherited(missle_cfg row)
        {
            var next = (EffMissle)row.Create(hero, 1, null, first);
            return (next.HitUids.Count, next.NowProps[(int)EFightProp.MissleCurHit], next.NowProps[(int)EFightProp.MisslePrevHit]);
        }
    }

    private static missle_cfg Missile(long id, object? columns = null) => Rows.Of<missle_cfg>(id, columns);

    private static (double, double) Sizes(missle_cfg?[] rows, double scale, BattleScene scene)
    {
        var made = new missle_cfg?[rows.Length];
        BattleUtils.SetMissles(rows, made, scale, scene);
        return (made[0]!.AttackR, made[0]!.EndMissle[0]!.AttackR);
    }
}
