/*
 * Keeps, for each side, the joint and pet skill slots, the card lists that go with them, the
 * automatic switches and the one skill of each kind that waits to be cast. ResetGhostSkills and
 * ResetPetSkills refill the slots from the current team, while InitGhostSkill builds them from
 * plain ids. The index methods search those slots, so they answer for whatever was loaded last. A
 * team type other than Attacker is treated as the defenders.
 */
using static BattleDef;

// A side casts joint skills (GhostSkill in code and data) and pet skills as a whole, through its invisible fighter.
public abstract partial class BaseBattle
{
    public readonly List<AutoGhostSkillData> AtkAutoGhostSkillDatas = [];
    public readonly List<AutoGhostSkillData> DefAutoGhostSkillDatas = [];
    public SkillData? AtkWillDoGhostSkillData;
    public SkillData? DefWillDoGhostSkillData;
    public SkillData? AtkWillDoPetSkillData;
    public SkillData? DefWillDoPetSkillData;
    public readonly List<JointSkillData> AtkGhostSkills = [];
    public readonly List<JointSkillData> DefGhostSkills = [];
    public readonly List<PetSkillData> AtkPetSkills = [];
    public readonly List<PetSkillData> DefPetSkills = [];
    public readonly List<ulong> AtkGhostCardSkills = [];
    public readonly List<ulong> DefGhostCardSkills = [];
    public readonly List<ulong> AtkPetCardSkills = [];
    public readonly List<ulong> DefPetCardSkills = [];

    public virtual List<AutoGhostSkillData> GetAutoGhostSkillDatas(ETeamType teamType) =>
        teamType == ETeamType.Attacker ? AtkAutoGhostSkillDatas : DefAutoGhostSkillDatas;

    /// <summary>
    /// Needs a slot that is both usable and automatic; a negative index or one past the end gives
    /// false instead of an exception, which also covers a side whose list is still empty.
    /// </summary>
    public virtual bool IsFirstOrderGhostSkill(ETeamType teamType, int index)
    {
        var slots = GetAutoGhostSkillDatas(teamType);
        return index >= 0 && index < slots.Count && slots[index] is { isNull: false, isAuto: true };
    }

    public void ResetGhostSkills()
    {
        Reload(Attackers, AtkGhostSkills, AtkGhostCardSkills);
        Reload(Defenders, DefGhostSkills, DefGhostCardSkills);
    }

    public void ResetPetSkills()
    {
        Reload(Attackers, AtkPetSkills, AtkPetCardSkills);
        Reload(Defenders, DefPetSkills, DefPetCardSkills);
    }

    /// <summary>
    /// There is room for one skill per side: a second call replaces the first, and null takes it
    /// back.
    /// </summary>
    public void SetWillDoGhostSkill(ETeamType teamType, SkillData? skillData)
    {
        if (teamType == ETeamType.Attacker) AtkWillDoGhostSkillData = skillData;
        else DefWillDoGhostSkillData = skillData;
    }

    public bool HasWillDoGhostSkill(ETeamType teamType) => (teamType == ETeamType.Attacker ? AtkWillDoGhostSkillData : DefWillDoGhostSkillData) != null;

    public void SetWillDoPetSkill(ETeamType teamType, SkillData? skillData)
    {
        if (teamType == ETeamType.Attacker) AtkWillDoPetSkillData = skillData;
        else DefWillDoPetSkillData = skillData;
    }

    public bool HasWillDoPetSkill(ETeamType teamType) => (teamType == ETeamType.Attacker ? AtkWillDoPetSkillData : DefWillDoPetSkillData) != null;

    /// <summary>The slot of a joint skill, -1 when the side has none.</summary>
    public int GetGhostIndex(ETeamType teamType, long skillSid)
    {
        foreach (var slot in teamType == ETeamType.Attacker ? AtkGhostSkills : DefGhostSkills)
        {
            if (slot.skillSid == skillSid) return slot.index;
        }
        return -1;
    }

    public int GetPetIndex(ETeamType teamType, long skillSid)
    {
        foreach (var slot in teamType == ETeamType.Attacker ? AtkPetSkills : DefPetSkills)
        {
            if (slot.skillSid == skillSid) return slot.index;
        }
        return -1;
    }

    /// <summary>Makes one slot for each id: a card gives its first joint skill, 0 and 1 stay as they are.</summary>
    public void InitGhostSkill(ETeamType teamType, List<ulong> skills)
    {
        // Ids 0, 1 and 5001 give slots 0, 1 and 2: the first two keep 0 and 1 as their skill, the
        // third gets the joint skill of card 5001, or 0 if it has none. The card lists are left
        // alone.
        var slots = teamType == ETeamType.Attacker ? AtkGhostSkills : DefGhostSkills;
        slots.Clear();
        for (var i = 0; i < skills.Count; i++)
            slots.Add(new JointSkillData { index = i, skillSid = skills[i] > 1 ? JointSkillOf((long)skills[i]) : (long)skills[i] });
    }

    private static long JointSkillOf(long card)
    {
        // A missing card row, or one without skills, gives an empty loop and so 0; an id with no
        // skill row is passed over.
        foreach (var sid in ConfigManager.Instance.GetConfigFromDic<card_skills_cfg>(card)?.skills ?? [])
        {
            if (ConfigManager.Instance.GetConfigFromDic<battle_skill_cfg>(sid)?.SkillPos == ESkillType.GhostSkill) return sid;
        }
        return 0;
    }

    private static void Reload(TeamData? team, List<JointSkillData> slots, List<ulong> cards)
    {
        // Clearing comes before the test, so a side without a team or without valid skills ends up
        // empty rather than keeping those of the previous team.
        slots.Clear();
        cards.Clear();
        if (team is not { IsValidCurGhostSkills: true }) return;
        slots.AddRange(team.CurGhostSkills);
        cards.AddRange(team.CurGhostCardSkills);
    }

    private static void Reload(TeamData? team, List<PetSkillData> slots, List<ulong> cards)
    {
        slots.Clear();
        cards.Clear();
        if (team is not { IsValidCurPetSkills: true }) return;
        slots.AddRange(team.CurPetSkills);
        cards.AddRange(team.CurPetCardSkills);
    }
}
