/// <summary>The effect counts its types from 1, the table from 0.</summary>
public sealed class EffDamageAttributeChangeCfg : EffectCfg<EffDamageAttributeChange>
{
    public readonly double ChangeType;

    public EffDamageAttributeChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        ChangeType = BattleScene.Round(Plain(0));
    }

    protected override void Fill(EffDamageAttributeChange effect) => effect.ChangeType = (uint)ChangeType + 1;
}
