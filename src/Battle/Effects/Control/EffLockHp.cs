/*
 * Holds the LockHp state and lends its bearer a limit for as long as it lasts.
 */
using static BattleDef;

public sealed class EffLockHpCfg : EffectCfg<EffLockHp>
{
    public readonly double UpValue;

    public EffLockHpCfg(battle_effect_cfg row) : base(row)
    {
        // Without a parameter the limit is 1.
        UpValue = ParamCount > 0 ? Plain(0) : 1;
    }

    protected override void Fill(EffLockHp effect) => effect.LockHpPercent = UpValue;
}

/// <summary>Damage stops at a part of the hit points.</summary>
public sealed class EffLockHp() : FighterStateEffect(EFightState.LockHp)
{
    public double LockHpPercent;

    protected override void Held(Fighter fighter) => fighter.AddLockHpPercent(LockHpPercent);

    /// <summary>
    /// Takes out the value that Held put in, so LockHpPercent must not change in between.
    /// </summary>
    protected override void Released(Fighter fighter) => fighter.RemoveLockHpPercent(LockHpPercent);
}
