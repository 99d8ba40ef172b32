/// <summary>
/// Gives EffLockHp its LockHpPercent from parameter 0, or 1 when the row has none.
/// </summary>
public sealed class EffLockHpCfg : EffectCfg<EffLockHp>
{
    public readonly double UpValue;

    public EffLockHpCfg(battle_effect_cfg row) : base(row)
    {
        UpValue = ParamCount > 0 ? Plain(0) : 1;
    }

    protected override void Fill(EffLockHp effect) => effect.LockHpPercent = UpValue;
}
