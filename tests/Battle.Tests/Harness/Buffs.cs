namespace Battle.Tests.Harness;

/// <summary>Effects of rows made in code.</summary>
public static class Buffs
{
    /// <summary>A kind that does nothing but last.</summary>
    public const ESkillEffectType Plain = ESkillEffectType.EffSign;

    /// <param name="id">The id of the row.</param>
    /// <param name="columns">Anonymous objects: one property for each column, the last word counts.</param>
    public static battle_effect_cfg Row(long id, params object?[] columns)
    {
        battle_effect_cfg? made = null;
        BattleUtils.CreateEffectCfg(ref made, Rows.Of<battle_effect_cfg>(id, columns));
        return made!;
    }

    /// <summary>An effect of ten seconds that doesn't stack.</summary>
    /// <param name="id">The id of the row.</param>
    /// <param name="kind">The kind.</param>
    /// <param name="values">Its parameters.</param>
    /// <param name="more">Other columns.</param>
    public static battle_effect_cfg Of(long id, ESkillEffectType kind, double[] values, object? more = null) => Row(id, new
    {
        EffectType = kind, Params = values, OverlapNum = 1L, ImpactType = EffectType.Add,
        LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[10.0],
    }, more);

    /// <summary>A buff that lasts for some seconds.</summary>
    public static battle_effect_cfg Lasting(long id, double seconds, EffectAdd cover = EffectAdd.Alone, EffectType impact = EffectType.Add) => Row(id, new
    {
        EffectType = Plain, CoverType = cover, OverlapNum = 3L, ImpactType = impact,
        LastType = (EffectLastType[])[EffectLastType.TimeOver], LastParameter = (double[])[seconds],
    });

    /// <summary>Gives an effect; the result is the one that then acts, or none.</summary>
    public static BaseEffect? Give(this Fighter target, battle_effect_cfg cfg, Fighter? author = null, SkillData? skill = null)
    {
        var isAdded = target.Effect.CreateWithAddEffect(cfg, author?.Uid ?? 0, skill, null) != null;
        return isAdded ? target.Effect.AllEffects.Values.LastOrDefault(effect => effect.AloneSid == cfg.id) : null;
    }

    public static T Give<T>(this Fighter target, battle_effect_cfg cfg, Fighter author, SkillData? skill = null) where T : BaseEffect =>
        Assert.IsType<T>(target.Give(cfg, author, skill));
}

/// <summary>Hurts by a plain amount for each stack.</summary>
public sealed class PlainHit : BaseDamageEffect
{
    public double Amount;

    public override double CaculateDmg1_2(int diff) => Amount * diff;
}

public sealed class PlainHitCfg(double amount, object? columns = null) : DamageCfg<PlainHit>(Rows.Of<battle_effect_cfg>(9001, columns), 0)
{
    protected override void Fill(PlainHit effect)
    {
        base.Fill(effect);
        effect.Amount = amount;
    }
}
