using static BattleDef;

/// <summary>The timeline of one skill; every cast plays it from the start.</summary>
public sealed partial class TriggerDatas
{
    public TriggerData[]? Datas;
    public int AddMpTriggerIndex;
    public bool IsAddMp;
    public int[]? ConditionPassFlag;
    public List<long>? CycledIndexList;
    public int TriggerIndex = -1;
    public bool bReadingBar;
    public FighterAI? AI;
    public SkillData? Data;
    public TriggerData? CurrentTriggerData;
    public double fCurDelay;
    public bool IsEventFrameOver;
    public bool IsSkillLastOver;
    public double LastTime;
    public double StaticTime;
    public List<Fighter> lstFillterFighter = [];

    public bool IsSkillOver => IsEventFrameOver && IsSkillLastOver;

    public double RunningTime { get; set; }

    public void Dispose() { }

    public void Reset(Fighter? f, FighterAI? ai, SkillData? data) { }

    public bool OnUpdate(SceneObject self, double distance, SkillData? data) => false;

    public void Next() { }
}
