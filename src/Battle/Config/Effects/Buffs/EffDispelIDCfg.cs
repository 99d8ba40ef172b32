/// <summary>
/// Takes the parameters from 0 on as long ids and hands them to an EffDispelID.
/// </summary>
public sealed class EffDispelIDCfg : EffectCfg<EffDispelID>
{
    public readonly long[] BuffSid;

    public EffDispelIDCfg(battle_effect_cfg row) : base(row, 1)
    {
        BuffSid = LongsFrom(0);
    }

    protected override void Fill(EffDispelID effect) => effect.BuffSid = BuffSid;
}
