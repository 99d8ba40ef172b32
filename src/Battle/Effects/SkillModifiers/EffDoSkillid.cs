/// <summary>The bearer casts skills at once.</summary>
public sealed class EffDoSkillid : BaseEffect
{
    /// <summary>Their cool-down starts as usual.</summary>
    public bool IsInfluenceCD;

    public long[]? Skillids;

    public override void OnBegin()
    {
        var (fighter, isFree) = (Bearer, !IsInfluenceCD);
        foreach (var skill in Skillids ?? [])
            fighter?.AI?.DoSkillImmediately(skill, isFree);
    }
}
