using static BattleDef;

// Which skill lies on which card and button.
public abstract partial class SkillViewBase
{
    private const int CardCount = 5, JointCount = 3, PetCount = 2;
    private const long LockedSlot = 1;

    /// <summary>Places, from 1, to the side's present fighters.</summary>
    protected readonly Dictionary<int, int> AllFighterIndex = [];

    protected readonly List<SkillItem> AllItem = [];

    private readonly List<JointSkillItem> JointSkills = [];
    private readonly List<PetSkillItem> PetSkillItems = [];

    public virtual JointSkillItem? GetJointSkillItem(long jointSkillId) => JointSkills.Find(button => button.GhostSkill?.Sid == jointSkillId);

    public virtual SkillItem? GetSkillItem(long monsterId) => AllItem.Find(card => card.GetFighter()?.Data?.Cfg?.id == monsterId);

    /// <summary>Each button looks at its own switch.</summary>
    public virtual void OnAutoBattleChange()
    {
        foreach (var button in JointSkills) button.OnAutoBattleChange();
    }

    /// <summary>False when nobody aims.</summary>
    public bool DropAim() => JointSkills.Any(static button => button.DropAim());

    /// <summary>While one is dragged, all others take no input.</summary>
    public virtual void EnableSkill(bool flag)
    {
        foreach (var button in JointSkills) button.SetJointSkillEnable(flag);
    }

    protected virtual void RefreshAllFighterDic()
    {
        AllFighterIndex.Clear();
        var fighters = mTeam?.AllFighters ?? [];
        for (var i = 0; i < fighters.Length; i++)
        {
            if (fighters[i] is not null) AllFighterIndex.TryAdd(i + 1, i);
        }
    }

    /// <param name="isSkillChange">The fight goes on: cards and buttons keep their pose.</param>
    protected virtual void InitSkill(bool isSkillChange)
    {
        for (var index = 0; index < CardCount; index++)
        {
            var skills = PicMasterSkill(index + 1, out var fighter);
            if (SkillGroup == null || SkillGroup.Find("root/Group/" + index) is not { ChildCount: > 0 } at) continue;
            var card = at.Node.GetOrAdd<SkillItem>();
            card.SetData(fighter, skills, index, isSkillChange, OnClickMasterSkill);
            SetSkillGroupOnIndex(index, fighter is not null);
            if (!AllItem.Contains(card)) AllItem.Add(card);
        }
        InitGhostSkills(null, isSkillChange);
        InitPetSkills(isSkillChange);
        OnAutoBattleChange();
    }

    protected virtual void SetSkillGroupOnIndex(int index, bool active)
    {
        if (SkillGroup != null) SkillGroup.Find("root/Group/" + index).Show(active);
    }

    /// <summary>The master skills of whoever stands at a place.</summary>
    protected virtual List<SkillData>? PicMasterSkill(int index, out Fighter? fighter)
    {
        var fighters = mTeam?.AllFighters ?? [];
        fighter = AllFighterIndex.TryGetValue(index, out var place) && place >= 0 && place < fighters.Length ? fighters[place] : null;
        return MasterSkillsOf(fighter);
    }

    protected static List<SkillData>? MasterSkillsOf(Fighter? fighter) =>
        fighter?.Data?.Skills1 is { } skills ? [.. skills.Where(static skill => skill.SkillPos == ESkillType.MasterSkill)] : null;

    protected virtual void InitGhostSkills(Fighter? fighter1, bool isSkillChange)
    {
        if (mTeam is not { } team || JointSkillGroup == null) return;
        var battle = team.Scene.Battle;
        var slots = team.TeamType == ETeamType.Attacker ? battle.AtkGhostSkills : battle.DefGhostSkills;
        var locked = 0;
        for (var i = 0; i < Math.Min(JointCount, slots.Count); i++)
        {
            var sid = slots[i].skillSid;
            if (sid == LockedSlot) locked++;
            if (JointSkillGroup.Find(i.ToString()) is not { ChildCount: > 0 } at) continue;
            var button = at.Node.GetOrAdd<JointSkillItem>();
            button.SetData(PicGhostSkill(sid), sid == LockedSlot, i + 1, isSkillChange, OnClickSkill);
            button.SetSp((int)sp);
            if (!JointSkills.Contains(button)) JointSkills.Add(button);
        }
        if (locked == JointCount) HideJointSkill();
    }

    protected virtual void InitPetSkills(bool isSkillChange)
    {
        if (mTeam is not { } team) return;
        var battle = team.Scene.Battle;
        var slots = team.TeamType == ETeamType.Attacker ? battle.AtkPetSkills : battle.DefPetSkills;
        var isAnyOpen = false;
        for (var i = 0; i < Math.Min(PetCount, slots.Count); i++)
        {
            var sid = slots[i].skillSid;
            isAnyOpen |= sid != LockedSlot;
            if (PetSkillGroup.Part<PetSkillItem>(i.ToString()) is not { } button) continue;
            button.SetData(PicPetSkill(sid), sid == LockedSlot, i + 1);
            if (!PetSkillItems.Contains(button)) PetSkillItems.Add(button);
        }
        if (!isAnyOpen) SetPetSkillActive(false);
    }

    protected virtual SkillData? PicGhostSkill(long skillSid) => GetSkillDataBySkillPos(skillSid, ESkillType.GhostSkill);

    protected virtual SkillData? PicPetSkill(long skillSid) => GetSkillDataBySkillPos(skillSid, ESkillType.PetSkill);

    /// <summary>The side's own fighter owns them.</summary>
    private SkillData? GetSkillDataBySkillPos(long skillSid, ESkillType skillPos) =>
        Array.Find(mTeam?.TeamFighter?.Data?.Skills1 ?? [], skill => skill.Sid == skillSid && skill.SkillPos == skillPos);
}
