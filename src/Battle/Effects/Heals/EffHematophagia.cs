/*
 * Configures LifeStealEffect with the damage property LastFinalAtkDamage and names the bearer as
 * the one to heal.
 */
using static BattleDef;

public sealed class EffHematophagiaCfg : EffectCfg<EffHematophagia>
{
    public readonly double UpValue;

    public EffHematophagiaCfg(battle_effect_cfg row) : base(row, 1)
    {
        UpValue = Plain(0);
    }

    protected override void Fill(EffHematophagia effect) => effect.UpValue = UpValue;
}

/// <summary>The bearer lives on its own hits.</summary>
public sealed class EffHematophagia() : LifeStealEffect(EFightProp.LastFinalAtkDamage)
{
    /// <summary>
    /// Null for a dead or missing bearer; neither argument matters here.
    /// </summary>
    protected override Fighter? FindHealed(Fighter author, Fighter? other) => Defense is { IsDie: false } bearer ? bearer : null;
}
