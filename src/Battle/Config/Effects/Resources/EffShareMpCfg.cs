/*
 * Reads a share percentage and two separate type selectors, and Fill hands all three to the
 * effect.
 */
using static BattleDef;

public sealed class EffShareMpCfg : EffectCfg<EffShareMp>
{
    public readonly double SharePercent;
    public readonly EShareMpType ShareMpType;
    public readonly EShareMpType2 ShareMpType2;

    public EffShareMpCfg(battle_effect_cfg row) : base(row, 3)
    {
        SharePercent = Plain(0);
        // Parameters 1 and 2 are cast to different enums, so their order matters.
        ShareMpType = (EShareMpType)Whole(1);
        ShareMpType2 = (EShareMpType2)Whole(2);
    }

    protected override void Fill(EffShareMp effect)
    {
        effect.SharePercent = SharePercent;
        effect.ShareMpType = ShareMpType;
        effect.ShareMpType2 = ShareMpType2;
    }
}
