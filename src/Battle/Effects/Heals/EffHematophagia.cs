using static BattleDef;

/// <summary>The bearer lives on its own hits.</summary>
public sealed class EffHematophagia() : LifeStealEffect(EFightProp.LastFinalAtkDamage)
{
    protected override Fighter? FindHealed(Fighter author, Fighter? other) => Defense is { IsDie: false } bearer ? bearer : null;
}
