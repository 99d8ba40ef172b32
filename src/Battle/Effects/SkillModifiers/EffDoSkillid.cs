/// <summary>
/// Makes the bearer cast the row's skills the moment the effect begins. The row's first parameter
/// decides about the cool-down and the rest are skill ids; Fill hands both to the effect, whose
/// OnBegin passes each id to the bearer's AI.
/// </summary>
public sealed class EffDoSkillidCfg : EffectCfg<EffDoSkillid>
{
    public readonly bool IsInfluenceCD;
    public readonly long[] Skillids;

    public EffDoSkillidCfg(battle_effect_cfg row) : base(row, 1)
    {
        IsInfluenceCD = Whole(0) == 1;
        Skillids = LongsFrom(1);
    }

    protected override void Fill(EffDoSkillid effect)
    {
        effect.IsInfluenceCD = IsInfluenceCD;
        effect.Skillids = Skillids;
    }
}

/// <summary>The bearer casts skills at once.</summary>
public sealed class EffDoSkillid : BaseEffect
{
    /// <summary>Their cool-down starts as usual.</summary>
    public bool IsInfluenceCD;

    public long[]? Skillids;

    public override void OnBegin()
    {
        // A first parameter of 1 makes isFree false; any other number makes it true.
        var (fighter, isFree) = (Bearer, !IsInfluenceCD);
        foreach (var skill in Skillids ?? []) fighter?.AI?.DoSkillImmediately(skill, isFree);
    }
}
