/// <summary>
/// Reads skill ids from parameter 0 onwards, and Fill hands over the same array.
/// </summary>
public sealed class EffGiveSkillidCfg : EffectCfg<EffGiveSkillid>
{
    public readonly long[] SkillArr;

    public EffGiveSkillidCfg(battle_effect_cfg row) : base(row, 1)
    {
        SkillArr = LongsFrom(0);
    }

    protected override void Fill(EffGiveSkillid effect) => effect.SkillArr = SkillArr;
}
