using static BattleDef;

/// <summary>The author lives on its own hits on the bearer.</summary>
public sealed class EffHematophagiaOnDefender() : LifeStealEffect(EFightProp.LastFinalDefDamage)
{
    protected override Fighter? FindHealed(Fighter author, Fighter? other) => ReferenceEquals(other, author) && !author.IsDie ? author : null;
}
