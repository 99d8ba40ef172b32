/*
 * Adds the row's skills to the bearer when the effect begins and takes the same ids away when it
 * ends, telling listeners of both event kinds after each change.
 */
using static BattleDef;

public sealed class EffGiveSkillidCfg : EffectCfg<EffGiveSkillid>
{
    public readonly long[] SkillArr;

    public EffGiveSkillidCfg(battle_effect_cfg row) : base(row, 1)
    {
        SkillArr = LongsFrom(0);
    }

    protected override void Fill(EffGiveSkillid effect) => effect.SkillArr = SkillArr;
}

/// <summary>Lends the bearer skills.</summary>
public sealed class EffGiveSkillid : BaseEffect
{
    public long[]? SkillArr;

    public override void OnBegin()
    {
        if (Bearer is not { } fighter || SkillArr == null) return;
        fighter.Data.AddSkills(SkillArr, 0);
        Tell(fighter);
    }

    public override void OnEnd()
    {
        if (Bearer is not { Data: not null } fighter || SkillArr == null) return;
        // The spread builds a new collection, because SkillArr is the very array that the
        // configuration holds.
        fighter.Data.RemoveSkills([.. SkillArr]);
        Tell(fighter);
    }

    /// <summary>
    /// Called after the data has changed, so that listeners find the new set of skills.
    /// </summary>
    private void Tell(Fighter fighter)
    {
        fighter.DispatchEvent(ESceneObjectEvent.SkillChange, this);
        fighter.DispatchEvent(ESceneObjectViewEvent.SkillChange, this);
    }
}
