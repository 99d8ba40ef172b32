/*
 * Configures LifeStealEffect with LastFinalDefDamage and lets only hits by the effect's own author
 * heal.
 */
using static BattleDef;

public sealed class EffHematophagiaOnDefenderCfg : EffectCfg<EffHematophagiaOnDefender>
{
    public readonly double UpValue;

    public EffHematophagiaOnDefenderCfg(battle_effect_cfg row) : base(row, 1)
    {
        UpValue = Plain(0);
    }

    protected override void Fill(EffHematophagiaOnDefender effect) => effect.UpValue = UpValue;
}

/// <summary>The author lives on its own hits on the bearer.</summary>
public sealed class EffHematophagiaOnDefender() : LifeStealEffect(EFightProp.LastFinalDefDamage)
{
    /// <summary>
    /// Compares the objects themselves, so a hit by another fighter, or by none, gives null.
    /// </summary>
    protected override Fighter? FindHealed(Fighter author, Fighter? other) => ReferenceEquals(other, author) && !author.IsDie ? author : null;
}
