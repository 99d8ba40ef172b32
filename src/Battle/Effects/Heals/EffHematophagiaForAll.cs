/*
 * Configures LifeStealEffect with LastFinalDefDamage and picks the other fighter of the hit as the
 * one to heal.
 */
using static BattleDef;

public sealed class EffHematophagiaForAllCfg : EffectCfg<EffHematophagiaForAll>
{
    public readonly double UpValue;

    public EffHematophagiaForAllCfg(battle_effect_cfg row) : base(row, 1)
    {
        UpValue = Plain(0);
    }

    protected override void Fill(EffHematophagiaForAll effect) => effect.UpValue = UpValue;
}

/// <summary>Whoever hits the bearer lives on it.</summary>
public sealed class EffHematophagiaForAll() : LifeStealEffect(EFightProp.LastFinalDefDamage)
{
    /// <summary>
    /// The pattern also turns away null, so a missing fighter heals nobody.
    /// </summary>
    protected override Fighter? FindHealed(Fighter author, Fighter? other) => other is { IsDie: false } ? other : null;
}
