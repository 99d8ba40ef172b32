/// <summary>
/// Reads skill ids from parameter 0 onwards, and Fill hands over the same array, not a copy.
/// </summary>
public sealed class EffSilentSkillidCfg : EffectCfg<EffSilentSkillid>
{
    public readonly long[] SilentSkillid;

    public EffSilentSkillidCfg(battle_effect_cfg row) : base(row, 1)
    {
        SilentSkillid = LongsFrom(0);
    }

    protected override void Fill(EffSilentSkillid effect) => effect.SilentSkillid = SilentSkillid;
}
