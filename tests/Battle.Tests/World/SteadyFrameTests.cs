namespace Battle.Tests.World;

public sealed class SteadyFrameTests
{
    [Fact]
    public void A_frame_in_which_nobody_casts_allocates_nothing()
    {
        var scene = Fights.Started(Fights.Of(902, [Fights.Team(1, 1, 1, 1, 1)], [Fights.Team(1, 1, 1, 1, 1)])).RunFrames(300);
        Assert.Equal(0, Allocations.Least(() => scene.RunFrames(60)));
    }

    /// <summary>Straight, homing and curved, on their way past everybody.</summary>
    [Fact]
    public void Lasting_effects_and_missiles_allocate_nothing()
    {
        var arena = new Arena(5, 5);
        ESkillEffectType[] kinds =
        [
            ESkillEffectType.EffAtkChange, ESkillEffectType.EffPsyDRChange, ESkillEffectType.EffGuard, ESkillEffectType.EffSilent, ESkillEffectType.EffCopyHeal,
            ESkillEffectType.EffHematophagia, ESkillEffectType.EffAttributeByHpChange, ESkillEffectType.EffMoveSpeedDecrease, ESkillEffectType.EffShareDamage, ESkillEffectType.EffSign,
        ];
        foreach (var fighter in (Fighter[])[.. arena.Attackers, .. arena.Defenders])
        {
            for (var i = 0; i < kinds.Length; i++)
                fighter.Give(Buffs.Of(500 + i, kinds[i], [0.1, 1, 0.1], new { LastParameter = (double[])[100] }), arena.Hero);
        }
        var skill = new SkillData(101, 1, 0, ETeamType.Attacker, arena.Scene);
        foreach (var flight in (EBulletMove[])[EBulletMove.Line, EBulletMove.Trace, EBulletMove.ParaCurve])
        {
            arena.Hero.Effect.CreateWithAddEffect(Rows.Of<missle_cfg>(500, new
            {
                Trajectory = flight, AttackRange = EAttackRangeType.Missle, AttackR = 0.1, Duration = 100.0, Speed = 0.01, PenetrationNum = 1L,
                TriggerTargets = (ETargetType[][])[[ETargetType.AllOfEnemy]], TargetParams = (long[][])[[9]], TargetEffects = (battle_effect_cfg?[][])[[null]],
                BezierPosition = (double[])[0, 0, 0, 0, 1, 0.2, 1, 1, 0.5, 0, 1, 0.8, 0, 0, 1],
            }), arena.Hero.Uid, arena.Foe.Uid, arena.Foe.Trans.Pos, skill, null);
        }
        arena.Run(60);
        Assert.Equal(13, arena.Hero.Effect.AllEffects.Count);
        Assert.Equal(0, Allocations.Least(() => arena.Run(60)));
    }
}
