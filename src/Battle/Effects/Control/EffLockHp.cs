using static BattleDef;

/// <summary>Damage stops at a part of the hit points.</summary>
public sealed class EffLockHp() : FighterStateEffect(EFightState.LockHp)
{
    public double LockHpPercent;

    protected override void Held(Fighter fighter) => fighter.AddLockHpPercent(LockHpPercent);

    protected override void Released(Fighter fighter) => fighter.RemoveLockHpPercent(LockHpPercent);
}
