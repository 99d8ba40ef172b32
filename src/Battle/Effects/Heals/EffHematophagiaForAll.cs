using static BattleDef;

/// <summary>Whoever hits the bearer lives on it.</summary>
public sealed class EffHematophagiaForAll() : LifeStealEffect(EFightProp.LastFinalDefDamage)
{
    protected override Fighter? FindHealed(Fighter author, Fighter? other) => other is { IsDie: false } ? other : null;
}
