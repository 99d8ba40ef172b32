using static BattleDef;

/// <summary>The bearer lives on the author's hits.</summary>
public sealed class EffHematophagiaToAll() : LifeStealEffect(EFightProp.LastFinalAtkDamage)
{
    protected override Fighter? Watched => Attack;

    protected override Fighter? FindHealed(Fighter author, Fighter? other) => author.IsDie ? null : Defense;
}
