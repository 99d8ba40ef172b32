/// <summary>A shield by hit points, up to a part of the author's attack.</summary>
public abstract class LimitedGuardEffect : BaseGuardEffect
{
    public double LimitPercent;

    /// <summary>The hit points that it is a share of.</summary>
    protected abstract long Hp { get; }

    public override long CaculateDmgDR() => BattleScene.Round(Math.Min(Grown(DmgDR * Hp), Math.Max(0, attackAtk) * LimitPercent));
}
