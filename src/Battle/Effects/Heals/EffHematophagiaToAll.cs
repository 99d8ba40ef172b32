/*
 * Configures LifeStealEffect with LastFinalAtkDamage, but watches the author and heals the bearer.
 */
using static BattleDef;

public sealed class EffHematophagiaToAllCfg : EffectCfg<EffHematophagiaToAll>
{
    public readonly double UpValue;

    public EffHematophagiaToAllCfg(battle_effect_cfg row) : base(row, 1)
    {
        UpValue = Plain(0);
    }

    protected override void Fill(EffHematophagiaToAll effect) => effect.UpValue = UpValue;
}

/// <summary>The bearer lives on the author's hits.</summary>
public sealed class EffHematophagiaToAll() : LifeStealEffect(EFightProp.LastFinalAtkDamage)
{
    protected override Fighter? Watched => Attack;

    /// <summary>
    /// Depends on the author being alive: once it is dead, the bearer gets nothing.
    /// </summary>
    protected override Fighter? FindHealed(Fighter author, Fighter? other) => author.IsDie ? null : Defense;
}
