public sealed class EffSsdDmgChangeCfg : EffectCfg<EffSsdDmgChange>
{
    public readonly long DmgChangePercent;

    public EffSsdDmgChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        DmgChangePercent = TenThousandths(0);
    }

    protected override void Fill(EffSsdDmgChange effect) => effect.DmgChangePercent = DmgChangePercent;
}
