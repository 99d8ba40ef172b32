using static BattleDef;

/// <summary>
/// One side of the battle: the fighters of the present bout, those who wait, the side's own invisible fighter, its joint
/// and pet skills, its SP and its kills. What belongs to a bout is kept under the bout's number.
/// </summary>
public sealed partial class TeamData : BattleEvent
{
    public const int MaxCount = 6;

    public readonly ETeamType TeamType;
    public readonly BattleScene Scene;

    /// <summary>The fighters of the present bout, once there are any.</summary>
    public Fighter[]? ArrayAll;

    public Fighter? ArrayTeamFight;
    public readonly Dictionary<int, long[]> AvgData = [];
    public readonly Dictionary<ulong, Fighter> fighterDic = [];

    /// <summary>The fighters of waiting teams, by team number less one.</summary>
    public readonly Dictionary<int, Fighter[]> AwaitFighters = [];

    public readonly Dictionary<int, List<JointSkillData>> GhostSkills = [];
    public readonly Dictionary<int, List<ulong>> GhostCardSkills = [];
    public readonly Dictionary<int, List<PetSkillData>> PetSkills = [];
    public readonly Dictionary<int, List<ulong>> PetCardSkills = [];
    public readonly Dictionary<int, uint> StoneAvLvs = [];

    /// <summary>Kills in the whole battle, summons included.</summary>
    public uint KillCount;

    /// <summary>Kills in this bout, without summons.</summary>
    public uint CurKillCount;

    public List<i_fight_team>? fight_team;
    public readonly List<long> Expressions = [];

    /// <summary>The present bout or team, from 1.</summary>
    public int ArrayIndex = 1;

    public string? Name;
    public uint Level;
    public uint Power;
    public readonly Dictionary<int, long> ArrayEleID = [];
    public readonly Dictionary<int, long> ArrayGoldID = [];
    public double mMpResumeTime;
    public double mSpResumeTime;
    public bool SpEnabled = true;

    private long mSp;

    // Effects that change how fast SP comes: how many, what they add up to, and the interval before the first.
    private int spSpeeds;
    private long spSpeedUp;
    private double plainSpResumeTime;

    public TeamData(ETeamType type, BattleScene scene)
    {
        TeamType = type;
        Scene = scene;
        MaxSp = QVUtils.ToLong(BattleUtils.GetRow<battle_define_cfg>((long)DefineCfg.MaxSp).Value);
        SetSP(0, false);
    }

    /// <summary>What the screens show as the maximum; the real limit is <see cref="BattleDef.MaxSp"/>.</summary>
    public long MaxSp { get; set; }

    public bool IsHelp { get; set; }

    public Fighter[]? AllFighters => ArrayAll;

    public Fighter? TeamFighter => ArrayTeamFight;

    public bool IsValidAllFighters => ArrayIndex >= 0 && ArrayAll is { Length: > 0 };

    public bool IsValidTeamFighters => ArrayIndex >= 0 && ArrayTeamFight != null;

    /// <summary>Also true for a side without fighters.</summary>
    public bool IsAllDead => AnyAliveFighter == null;

    public bool AllInDeadBehavior
    {
        get
        {
            foreach (var fighter in ArrayAll ?? [])
            {
                if (fighter != null && fighter.RunningBehavior is not DeadBehavior) return false;
            }
            return true;
        }
    }

    public Fighter? AnyAliveFighter
    {
        get
        {
            foreach (var fighter in ArrayAll ?? [])
            {
                if (fighter is { IsDie: false }) return fighter;
            }
            return null;
        }
    }

    public long EleID => ArrayEleID.GetValueOrDefault(ArrayIndex);

    public long GoldID => ArrayGoldID.GetValueOrDefault(ArrayIndex);

    public List<JointSkillData> CurGhostSkills => GhostSkills.GetValueOrDefault(ArrayIndex) ?? [];

    public List<ulong> CurGhostCardSkills => GhostCardSkills.GetValueOrDefault(ArrayIndex) ?? [];

    public List<PetSkillData> CurPetSkills => PetSkills.GetValueOrDefault(ArrayIndex) ?? [];

    public List<ulong> CurPetCardSkills => PetCardSkills.GetValueOrDefault(ArrayIndex) ?? [];

    public bool IsValidCurGhostSkills => ArrayIndex >= 0 && GhostSkills.ContainsKey(ArrayIndex);

    public bool IsValidCurPetSkills => ArrayIndex >= 0 && PetSkills.ContainsKey(ArrayIndex);

    public long Sp => SpEnabled ? mSp : 0;

    /// <summary>Sets the MP of every fighter; the side has none of its own.</summary>
    public long Mp
    {
        set
        {
            foreach (var fighter in ArrayAll ?? []) fighter.SetMp(value, false);
        }
    }

    public uint GetStoneAvLv() => StoneAvLvs.GetValueOrDefault(ArrayIndex);

    public long GetAvgData(ETeamAvgProp prop) => AvgData.TryGetValue(ArrayIndex, out var averages) ? averages[(int)prop] : 0;

    public long GetExpression(int index) => index < Expressions.Count ? Expressions[index] : 0;

    /// <summary>The fighter that the server knows by this uid.</summary>
    public Fighter? GetFighter(ulong uid) => fighterDic.GetValueOrDefault(uid);

    /// <summary>Works also while SP is switched off.</summary>
    public void SetSP(long value, bool updateTime)
    {
        var sp = Math.Max(0, Math.Min(value, BattleDef.MaxSp));
        var change = sp - mSp;
        mSp = sp;
        DispatchEvent(ETeamEvent.ChangeSp, new SpChange(change, updateTime));
    }

    /// <summary>Starts from 0 while SP is switched off.</summary>
    public void AddSP(long value, bool updateTime) => SetSP(Sp + value, updateTime);

    /// <summary>An effect begins (1), changes (0) or ends (-1). Without a rest of speed no SP comes.</summary>
    public void ChangeSpSpeed(long tenThousandths, int effects)
    {
        if (spSpeeds == 0) plainSpResumeTime = mSpResumeTime;
        spSpeeds += effects;
        spSpeedUp += tenThousandths;
        var factor = (spSpeedUp * BattleDef.LongToFloat) + 1;
        mSpResumeTime = BattleUtils.LessEqual(factor, 0) ? double.MaxValue : plainSpResumeTime / factor;
    }

    public void SetSpState(bool state) => SpEnabled = state;

    public void SetMpState(bool state)
    {
        foreach (var fighter in ArrayAll ?? []) fighter.SetMpState(state);
    }

    public void SetCannotDie(bool state)
    {
        foreach (var fighter in ArrayAll ?? []) fighter.SetCannotDie(state);
    }

    /// <summary>Makes every skill but the ordinary attack too expensive.</summary>
    public void OnlyNormalAtk()
    {
        foreach (var fighter in ArrayAll ?? [])
        {
            foreach (var skill in (SkillData[])[.. fighter.Data.Skills1, .. fighter.Data.Skills2])
            {
                if (skill.SkillPos != ESkillType.PuTong) skill.MPCost = skill.SPCost = long.MaxValue;
            }
        }
    }
}
