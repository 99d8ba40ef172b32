using static BattleDef;

/// <summary>
/// Chooses among a fighter's skills: looks at the ordinary ones from time to time and lets passive ones answer events.
/// Random draws follow the order of the lists. Events nest and may change a skill set while a list is walked, so lists are
/// walked by index against their present length.
/// </summary>
public abstract partial class ChoosingAI : FighterAI
{
    private const double HandlerInterval = 0.01;

    /// <summary>Ordinary skills.</summary>
    protected List<SkillData> SkillList = [];

    /// <summary>Passive skills that wait for named events.</summary>
    protected List<SkillData> PassiveSkillList = [];

    /// <summary>Passive skills that react to anything; once for each time that their row says so.</summary>
    protected List<SkillData> AnyEventSkillList = [];

    /// <summary>Skills that wait to be cast.</summary>
    protected List<SkillData> ReadySkillList = [];

    /// <summary>What the present event has made ready.</summary>
    private readonly List<SkillData> CurDoPassiveSkillList = [];

    /// <summary>By the number of the event that they answer, so that nobody searches all of them at each.</summary>
    private readonly Dictionary<long, List<SkillData>> passiveSkillsByEvent = [];

    private double mLastDoSkillTime;

    protected TeamData? teamData { get; private set; }

    /// <summary>Whether choosing a skill also chooses an enemy.</summary>
    protected virtual bool LocksEnemy => true;

    /// <summary>Whether passive skills may fire just now.</summary>
    protected virtual bool MayFirePassive => true;

    protected virtual TeamData? PayingTeam => teamData;

    public override void OnStart()
    {
        base.OnStart();
        AddStateHandler(new AIStateHandler(IsCanUseCDSkill, DoIdleSkill, HandlerInterval, -HandlerInterval));
        BindSceneObject.Hear(ESceneObjectEvent.SkillChange, SkillChange);
        teamData = Battle.GetTeamData(BindSceneObject.TeamType);
        CollectSkills();
        ResetSkills();
        Battle.RemovePassiveAI(this);
        Battle.RemovePassiveAnyAI(this);
        Register();
        mLastDoSkillTime = -dSkillSlip;
        ReadySkillList = [];
        CurDoPassiveSkillList.Clear();
    }

    public override void Clear()
    {
        base.Clear();
        BindSceneObject?.Unhear(ESceneObjectEvent.SkillChange, SkillChange);
        Battle?.RemovePassiveAI(this);
        Battle?.RemovePassiveAnyAI(this);
    }

    public override bool IsTopNoCD() => ReadySkillList.Count > 0 && ReadySkillList[0].Cfg?.ReleaseMode == ESkillType3.Queue7;

    public override void BeforeDoPassiveSkill(long skilid)
    {
        for (var i = ReadySkillList.Count - 1; i >= 0; i--)
        {
            if (ReadySkillList[i].Sid == skilid) ReadySkillList.RemoveAt(i);
        }
    }

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        writer.Write("last look", mLastDoSkillTime);
        foreach (var skill in ReadySkillList) writer.Write("waiting", skill.Sid);
    }

    public List<SkillData> GetPickedSkill() => Pick(cfg => !IsTeamOrMasterSlot(cfg) && cfg.ReleaseMode == ESkillType3.Queue2);

    /// <summary>Also refills the list of skills that react to anything.</summary>
    public List<SkillData> GetPassiveSkill()
    {
        AnyEventSkillList.Clear();
        foreach (var skill in BindSceneObject.Data.Skills1)
        {
            if (skill.Cfg is not { } cfg || !IsPassive(cfg)) continue;
            foreach (var trigger in cfg.AI?.TriggerMode ?? [])
            {
                if (trigger == (long)ESkillTriggerTime.Any) AnyEventSkillList.Add(skill);
            }
        }
        return Pick(cfg => IsPassive(cfg) && Array.IndexOf(cfg.AI?.TriggerMode ?? [], (long)ESkillTriggerTime.Any) < 0);
    }

    /// <summary>Looks at the ordinary skills and casts the most important one that can be cast.</summary>
    public void DoIdleSkill()
    {
        if (!BattleUtils.GreaterEqual(Scene.Time - mLastDoSkillTime, dSkillSlip)) return;

        mLastDoSkillTime = Scene.Time;
        for (var i = 0; i < SkillList.Count; i++)
        {
            var skill = SkillList[i];
            if (!JudgeAiUseSkillState(skill) || !JudgeSkillState(skill) || !IsCooledDown(skill) || IsUnderWay(skill)
                || BindSceneObject.Data.IsSkillSilent(skill.Sid))
                continue;

            if (LocksEnemy) LockEnemy(ReleaseModeOf(skill));
            CopySkillFilterData(skill, BindSceneObject);
            SelectTargets(skill);
            if (HasTargets(skill) && !ReadySkillList.Contains(skill)) ReadySkillList.Add(skill);
        }
        DoReadySkill(false, null);
    }

    protected static bool IsCooledDown(SkillData skill) => BattleUtils.GreaterEqual(skill.RunningTime, skill.SkillCD);

    protected static ESkillType3 ReleaseModeOf(SkillData skill) => skill.Cfg?.ReleaseMode ?? ESkillType3.None;

    protected static bool HasTargets(SkillData skill) => skill.lstPositionFighter.Count > 0 || skill.lstVirtualFighter.Count > 0;

    protected static bool IsTeamOrMasterSlot(battle_skill_cfg cfg) => cfg.SkillPos is ESkillType.MasterSkill or ESkillType.GhostSkill or ESkillType.PetSkill;

    protected static bool IsAnswering(battle_skill_cfg cfg) => cfg.ReleaseMode is >= ESkillType3.Queue3 and <= ESkillType3.Queue7;

    /// <summary>Whether a skill belongs to those that answer events.</summary>
    protected virtual bool IsPassive(battle_skill_cfg cfg) => !IsTeamOrMasterSlot(cfg) && IsAnswering(cfg);

    protected virtual void CollectSkills()
    {
        SkillList = GetPickedSkill();
        PassiveSkillList = GetPassiveSkill();
        passiveSkillsByEvent.Clear();
        foreach (var skill in PassiveSkillList)
        {
            foreach (var ev in skill.Cfg?.AI?.TriggerMode.Distinct() ?? []) (passiveSkillsByEvent.TryGetValue(ev, out var known) ? known : passiveSkillsByEvent[ev] = []).Add(skill);
        }
    }

    protected virtual void ResetSkills()
    {
        InitSkillsList(SkillList);
        InitSkillsList(PassiveSkillList);
    }

    protected void InitSkillsList(List<SkillData> skills)
    {
        foreach (var skill in skills)
        {
            skill.LastSkillTime = Scene.Time;
            skill.RunningTime = 0;
            skill.SkillCD = skill.Cfg?.InitialCD ?? 0;
            skill.TriggerProp = skill.Cfg?.AI?.TriggerProp ?? 0;
            skill.TriggerCount = 0;
            skill.iSkillTriggerMax = (int)(skill.Cfg?.AI?.SkillTriggerMax ?? 0);
        }
    }

    /// <summary>The fighter's skills that a rule takes, the most important first. Skills without a row are left out.</summary>
    protected List<SkillData> Pick(Func<battle_skill_cfg, bool> isTaken)
    {
        var skills = new List<SkillData>();
        foreach (var skill in BindSceneObject.Data.Skills1)
        {
            if (skill.Cfg != null && isTaken(skill.Cfg)) skills.Add(skill);
        }
        SortByPriority(skills);
        return skills;
    }

    protected static void SortByPriority(List<SkillData> skills) => QVUtils.BubbleSort(skills, (a, b) => PriorityOf(a).CompareTo(PriorityOf(b)));

    /// <summary>The smaller, the more important. A skill that was taken away has lost its row.</summary>
    protected static long PriorityOf(SkillData skill) => skill.Cfg?.Priority ?? long.MaxValue;

    private bool IsUnderWay(SkillData skill) =>
        skill.Cfg?.ReleaseMode != ESkillType3.Parallel2 && (ReadySkillList.Contains(skill) || isRunOrReadySkill(skill.Sid));

    private void SkillChange()
    {
        CollectSkills();
        Register();
        ReadySkillList = [];
    }

    private void Register()
    {
        if (PassiveSkillList.Count > 0 && !Battle.HasContainPassiveAi(this)) Battle.AddPassiveAI(this);
        if (AnyEventSkillList.Count > 0 && !Battle.HasContainPassiveAnyAI(this)) Battle.AddPassiveAnyAI(this);
    }
}
