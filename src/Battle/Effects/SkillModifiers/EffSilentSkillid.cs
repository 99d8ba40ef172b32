/// <summary>
/// Silences the row's skills on the bearer from the effect's begin to its end. OnBegin keeps the
/// fighter in Defense, and OnEnd lifts the same ids from that same fighter, so that each silence
/// added is matched by one removal.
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

/// <summary>The bearer can't choose certain skills. Two of them for one skill must both end.</summary>
public sealed class EffSilentSkillid : BaseEffect
{
    public long[]? SilentSkillid;
    public Fighter? Defense;

    public override void OnBegin()
    {
        Defense = BindSceneObject as Fighter;
        foreach (var skill in SilentSkillid ?? []) Defense?.Data.AddSilentSkillid(skill);
    }

    public override void OnEnd()
    {
        foreach (var skill in SilentSkillid ?? []) Defense?.Data?.RemoveSilentSkillid(skill);
        Defense = null;
    }
}
