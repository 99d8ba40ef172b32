using static BattleDef;

/// <summary>One skill of one fighter, with the targets and the counters of its current cast.</summary>
public sealed partial class SkillData
{
    public const int iMaxTarget = 99;

    private const double SureChance = 0.9999999999;

    public ulong CardSkillSid;
    public ETeamType fighterTeamType;
    public battle_skill_cfg? Cfg;
    public long Sid;
    public long OwnerUid;

    /// <summary>Its fighter has it only for a while.</summary>
    public bool IsLent;

    public bool MainBehavior;
    public bool isVirtualOne;
    public long TargetUid;
    public bool EnableTargetPos;
    public QVVector3d TargetPos;
    public QVVector3d OrginPos;
    public QVVector3d TargetForward = QVVector3d.UnitX;
    public long[]? ViewCfgs;
    public long MPCost;
    public long SPCost;
    public long MPAdd;
    public long SPAdd;
    public double Distances;
    public double ScaleRange = 1;
    public battle_trigger_condition_cfg?[][]? Conditions;
    public TriggerDatas[]? EventFrame;
    public ESkillType SkillPos;
    public long[] NowProps = new long[(int)EFightProp.MaxCount];
    public double SkillCD;
    public double LastSkillTime;
    public double RunningTime;
    public double TriggerPropAdd;
    public int TriggerCount;
    public int iSkillTriggerMax;
    public Dictionary<SkillData, int> SkillTriggerMax = [];
    public ETeamType mSkillTeamType;
    public bool mIsTauntInfluence;
    public SkillData? WhichTriggerMe;
    public SkillData? WhichTriggerMeSuccess;
    public bool IsDoSkillidTriggerNoCD;
    public List<Fighter> lstVirtualFighter = [];
    public Dictionary<Fighter, bool> dicAllVirtualFighter = [];
    public List<Fighter> lstPositionFighter = [];
    public List<Fighter> lstFillterFighter = [];
    public List<Fighter> lstConditionFighter = [];
    public List<Fighter> lstBeginPositionFighter = [];

    private readonly TriggerArgData triggerFacts = new();
    private bool hasTriggerFacts;

    /// <summary>The scene remembers the missiles that its skills have made; a skill outside of a battle has none.</summary>
    public SkillData(long sid, double globalScale, ulong cardSkillSid, ETeamType teamType, BattleScene? scene = null)
    {
        Sid = sid;
        CardSkillSid = cardSkillSid;
        fighterTeamType = teamType;
        LoadData(globalScale, scene);
    }

    /// <summary>How many behaviours hold the skill: more than none means that it is being cast.</summary>
    public int Ref { get; set; }

    public double TriggerProp { get; set; }

    public bool MasterSkillStillFlag { get; set; }

    /// <summary>
    /// The effect that has set off the cast. Setting copies its facts: the given record is only lent, and the cast asks
    /// long after.
    /// </summary>
    public TriggerArgData? mTriggerArgData
    {
        get => hasTriggerFacts ? triggerFacts : null;
        set
        {
            hasTriggerFacts = value != null;
            if (value == null) triggerFacts.Dispose();
            else triggerFacts.CopyFrom(value);
        }
    }

    /// <summary>Without its rows a skill has neither timeline nor conditions.</summary>
    public void LoadData(double globalScale, BattleScene? scene = null)
    {
        if (ConfigManager.Instance.GetConfigFromDic<battle_skill_cfg>(Sid) is not { AI: { } ai } row)
        {
            Cfg = null;
            Log.Error($"[BattleSystem][LoadData] have no config id = {Sid}");
            return;
        }

        Cfg = row;
        CreateAIConditions(ref Conditions, ai.Conditions);
        TriggerCount = 0;
        TriggerProp = ai.TriggerProp;
        iSkillTriggerMax = (int)ai.SkillTriggerMax;
        var timeline = new TriggerDatas();
        BattleUtils.SetTrigger(ai, timeline, globalScale, scene);
        EventFrame = [timeline];
        ViewCfgs = ai.ViewCfg;
        Distances = BattleScene.Fixed(ai.Distances * globalScale);
        ScaleRange = 1;
        MPCost = row.MPCost;
        SPCost = row.SPCost;
        MPAdd = row.MPAdd;
        SPAdd = row.SPAdd;
        SkillPos = row.SkillPos;
        SkillCD = row.InitialCD;
    }

    /// <summary>Gives back its target points, if there is still a battle to give them to.</summary>
    public void Dispose(BattleScene? Scene)
    {
        lstPositionFighter.Clear();
        Sid = TargetUid = 0;
        EnableTargetPos = false;
        lstFillterFighter.Clear();
        lstConditionFighter.Clear();
        lstBeginPositionFighter.Clear();
        foreach (var point in dicAllVirtualFighter.Keys)
        {
            if (Scene != null) Release(Scene, point);
        }
        dicAllVirtualFighter.Clear();
        lstVirtualFighter.Clear();
        SkillTriggerMax.Clear();
        mIsTauntInfluence = MasterSkillStillFlag = false;
        mSkillTeamType = ETeamType.None;
        Cfg = null;
        ViewCfgs = null;
        Conditions = null;
        foreach (var timeline in EventFrame ?? []) timeline.Dispose();
        EventFrame = null;
        mTargetTypes = null;
        WhichTriggerMe = WhichTriggerMeSuccess = null;
        mTriggerArgData = null;
    }

    /// <summary>Makes a condition of each row, in the same groups; without rows nothing changes.</summary>
    public static void CreateAIConditions(ref battle_trigger_condition_cfg?[][]? Conditions, battle_trigger_condition_cfg?[][]? CfgConditions)
    {
        if (CfgConditions != null) Conditions = Array.ConvertAll(CfgConditions, group => Array.ConvertAll(group, ConditionKinds.Create));
    }

    public double GetFinalTriggerProp() => TriggerProp + TriggerPropAdd;

    /// <summary>Rolls a chance; what is certain draws nothing.</summary>
    public static bool IsSkillInTriggerProp(BattleScene Scene, double TriggerProp)
    {
        if (TriggerProp <= MinValue) return false;
        return TriggerProp >= SureChance || Scene.Random.randomDouble() - TriggerProp <= MinValue;
    }

    /// <summary>Whether one skill may still set off another during its present cast.</summary>
    public static bool IsSkillTriggerMax(SkillData? parentSkill, SkillData? triggerSkill)
    {
        if (parentSkill == null || triggerSkill == null) return false;
        return parentSkill.Ref == 0 || !parentSkill.SkillTriggerMax.TryGetValue(triggerSkill, out var count) || count < triggerSkill.iSkillTriggerMax;
    }

    public static void AddSkillTriggerMax(SkillData? parentSkill, SkillData? triggerSkill)
    {
        if (triggerSkill == null || parentSkill is not { Ref: not 0 }) return;

        parentSkill.SkillTriggerMax.TryGetValue(triggerSkill, out var count);
        parentSkill.SkillTriggerMax[triggerSkill] = count + 1;
    }

    /// <summary>Remembers the targets with which the cast begins.</summary>
    public void StorePositionFighter()
    {
        lstBeginPositionFighter.Clear();
        lstBeginPositionFighter.AddRange(lstPositionFighter);
    }
}
