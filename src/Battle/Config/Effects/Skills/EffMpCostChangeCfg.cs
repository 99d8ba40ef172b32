/// <summary>
/// Reads an MP change and the set of skill ids it goes with.
/// </summary>
public sealed class EffMpCostChangeCfg : EffectCfg<EffMpCostChange>
{
    public readonly int ChangeMp;
    public readonly HashSet<long> ChangeSkillId;

    public EffMpCostChangeCfg(battle_effect_cfg row) : base(row, 1)
    {
        ChangeMp = Whole(0);
        // A set, so an id listed twice is kept once.
        ChangeSkillId = [.. LongsFrom(1)];
    }

    protected override void Fill(EffMpCostChange effect)
    {
        effect.ChangeMp = ChangeMp;
        effect.ChangeSkillId = ChangeSkillId;
    }
}
