using static BattleDef;

/// <summary>One skill of one fighter, with the targets and the counters of its current cast.</summary>
public sealed partial class SkillData
{
    public const int iMaxTarget = 99;

    public ulong CardSkillSid;
    public ETeamType fighterTeamType;
    public battle_skill_cfg? Cfg;
    public long Sid;
    public long OwnerUid;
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
    public TriggerArgData? mTriggerArgData;
    public bool IsDoSkillidTriggerNoCD;
    public List<Fighter> lstVirtualFighter = [];
    public Dictionary<Fighter, bool> dicAllVirtualFighter = [];
    public List<Fighter> lstPositionFighter = [];
    public List<Fighter> lstFillterFighter = [];
    public List<Fighter> lstConditionFighter = [];
    public List<Fighter> lstBeginPositionFighter = [];

    /// <summary>The scene remembers the missiles that its skills have made; a skill outside of a battle has none.</summary>
    public SkillData(long sid, double globalScale, ulong cardSkillSid, ETeamType teamType, BattleScene? scene = null)
    {
        Sid = sid;
        CardSkillSid = cardSkillSid;
        fighterTeamType = teamType;
        LoadData(globalScale, scene);
    }

    public int Ref { get; set; }

    public double TriggerProp { get; set; }

    public bool MasterSkillStillFlag { get; set; }

    public void LoadData(double globalScale, BattleScene? scene = null) { }

    public void Dispose(BattleScene? Scene) { }

    /// <summary>Makes a condition of each row, in the same groups; without rows nothing changes.</summary>
    public static void CreateAIConditions(ref battle_trigger_condition_cfg?[][]? Conditions, battle_trigger_condition_cfg?[][]? CfgConditions)
    {
        if (CfgConditions != null)
            Conditions = Array.ConvertAll(CfgConditions, group => Array.ConvertAll(group, ConditionKinds.Create));
    }

    public double GetFinalTriggerProp() => TriggerProp + TriggerPropAdd;

    public static bool IsSkillInTriggerProp(BattleScene Scene, double TriggerProp) => false;

    public static bool IsSkillTriggerMax(SkillData? parentSkill, SkillData? triggerSkill) => false;

    public static void AddSkillTriggerMax(SkillData? parentSkill, SkillData? triggerSkill) { }

    public void StorePositionFighter() { }
}
