/// <summary>Turns saved damage, heals or hit points into a shield.</summary>
public sealed class EffDmgTurnShield : BaseGuardEffect
{
    public double Percent;

    public override long CaculateDmgDR() => Enlarge(BattleScene.Round(Percent * (ReadStore() ?? 0)));
}
