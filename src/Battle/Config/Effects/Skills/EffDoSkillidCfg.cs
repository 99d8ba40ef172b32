/// <summary>
/// Reads a cooldown switch and the skill ids that follow it.
/// </summary>
public sealed class EffDoSkillidCfg : EffectCfg<EffDoSkillid>
{
    public readonly bool IsInfluenceCD;
    public readonly long[] Skillids;

    public EffDoSkillidCfg(battle_effect_cfg row) : base(row, 1)
    {
        // Only 1 gives true; 0 or 2 gives false.
        IsInfluenceCD = Whole(0) == 1;
        Skillids = LongsFrom(1);
    }

    protected override void Fill(EffDoSkillid effect)
    {
        effect.IsInfluenceCD = IsInfluenceCD;
        effect.Skillids = Skillids;
    }
}
