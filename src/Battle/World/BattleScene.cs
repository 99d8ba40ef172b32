using static BattleDef;

/// <summary>
/// The world of one battle: its clock, its seeded generator, its objects and the rules of its kind. The same argument and
/// the same commands give the same battle, so the order of draws and of lists is part of what it promises.
/// </summary>
public sealed partial class BattleScene : BattleEvent
{
    private const int TeamSize = 6;

    /// <summary>A run without views: it changes bouts at once and goes on until the battle is over.</summary>
    public bool IsWeb;

    public bool bInit;
    public uint Sid;

    // How much a level of difference changes the damage between monsters and player cards.
    public readonly double lvA;
    public readonly double lvB;
    public readonly double lvC;
    public readonly double lvBStoneWeight;
    public readonly double lvBCardWeight = 1;
    public double StoneAverageLv;

    public BattleStatistics? Statistics;

    /// <summary>A <see cref="GameState"/>, written by the battle's kind.</summary>
    public int GameOverState;

    public readonly List<int> MultiplyGameOverState = [];
    public QVRandom Random = null!; // every constructor seeds it; only a destroyed world has none
    public BattleCommand Cmd = null!; // made by Init; only a destroyed world has none

    public static long TestSummonSid;

    private long UniID;
    private int distanceIndex;
    private EBattleType m_battleType;
    private long[]? AttackerSidsCur;

    /// <summary>A battle from a fight argument; with <paramref name="useDefender"/> the argument also brings the defenders.</summary>
    public BattleScene(i_fight_arg battleMsg, bool useDefender) : this(
        battleMsg.sid, battleMsg.seed, battleMsg.fight_type, "[BattleScene] monster_group_cfg is error on id = ")
    {
        msgBattleMsgCur = battleMsg;
        (lvA, lvB, lvC) = (LevelGap(0), LevelGap(1), LevelGap(2));
        (lvBStoneWeight, lvBCardWeight) = (LevelWeight(0), LevelWeight(1));
        Init(battleMsg, useDefender);
    }

    /// <summary>A test battle between monsters of the tables: one team against one team a wave.</summary>
    public BattleScene(uint sid, long[]? AttackerSids, long[][]? DefenserSids, uint fight_type) : this(
        sid, sid, fight_type, "[BattleScene] unknown scene id ")
    {
        (lvA, lvB) = (LevelGap(0), LevelGap(1));
        Init(AttackerSids, DefenserSids);
    }

    private BattleScene(uint sid, uint seed, uint fightType, string missingRow)
    {
        Sid = sid;
        uSeedCur = seed;
        m_battleType = (EBattleType)fightType;
        ResetSeed();
        Cfg = ConfigManager.Instance.GetConfigFromDic<monster_group_cfg>(sid);
        if (Cfg == null) Log.Error(missingRow + Sid);
        Battle = MakeBattle();
    }

    /// <summary>The rules of this battle.</summary>
    public BaseBattle Battle { get; }

    public BattleObjectPool<IObjectPool> Pool { get; private set; } = new();

    public monster_group_cfg? Cfg { get; set; }

    /// <summary>The argument that the world was built from; test battles have none.</summary>
    public i_fight_arg? msgBattleMsgCur { get; set; }

    /// <summary>The argument has also brought the defenders.</summary>
    public bool UseDefender { get; private set; }

    public uint uSeedCur { get; set; }

    /// <summary>The next id of something made while the battle runs. Negative, so it never meets an object's uid.</summary>
    public long NextUniID
    {
        get
        {
            UniID--;
            if (UniID == long.MinValue) UniID = -1;
            return UniID;
        }
    }

    /// <summary>The next free column of the distance tables.</summary>
    public int DistanceIndex => distanceIndex++;

    /// <summary>Starts the generator again: every bout repeats the draws from the start.</summary>
    public void ResetSeed() => Random = new QVRandom((int)uSeedCur);

    /// <summary>Starts the battle over, as a new world would. Loading recorded commands again is the caller's work.</summary>
    public void ReInit(i_fight_arg battleMsg, bool useDefender)
    {
        if (!bInit) return;

        AttackerSidsCur = FirstTeamSids(battleMsg);
        UseDefender = useDefender;
        Restart();
        Battle.Init(battleMsg, useDefender);
        Statistics?.InitCurData(Battle.BoutCount);
    }

    public void ReInit(long[]? AttackerSids, long[][]? DefenserSids)
    {
        if (!bInit) return;

        AttackerSidsCur = AttackerSids ?? AttackerSidsCur;
        Restart();
        Battle.Init(AttackerSidsCur, DefenserSids);
        Statistics?.InitCurData(Battle.BoutCount);
    }

    /// <summary>Takes the world apart; it must not be updated again.</summary>
    public void Destroy()
    {
        Battle.Clear();
        m_battleType = EBattleType.None;
        RemoveAllSceneObject();
        ClearAllSceneObjectsDestroyed();
        Cfg = null;
        Cmd?.Dispose();
        Cmd = null!;
        LogDic.Clear();
        Random = null!;
        AttackerSidsCur = null;
        msgBattleMsgCur = null;
        Pool?.Dispose();
        Pool = null!;
        LimitPoints = [];
        UniID = 0;
        distanceIndex = 0;
    }

    private static double LevelGap(int part) => DefinePart((long)DefineCfg.DamageLv, part);

    private static double LevelWeight(int part) => DefinePart(32, part);

    private static double DefinePart(long row, int part) => QVUtils.ToDouble(DefineParts(row, part + 1)[part]);

    private BaseBattle MakeBattle() => Cfg?.GroupType switch
    {
        GroupType.Guard => new GuardBattle(this),
        GroupType.TryPlay => new TryPlayBattle(this),
        GroupType.SoulDuel => new SoulDuelBattle(this),
        _ => new NormalBattle(this),
    };

    private void Init(i_fight_arg battleMsg, bool useDefender)
    {
        AttackerSidsCur = FirstTeamSids(battleMsg);
        UseDefender = useDefender;
        PrepareInit();
        Battle.Init(battleMsg, useDefender);
        bInit = true;
    }

    private void Init(long[]? AttackerSids, long[][]? DefenserSids)
    {
        AttackerSidsCur = AttackerSids;
        PrepareInit();
        Battle.Init(AttackerSidsCur, DefenserSids);
        bInit = true;
    }

    private void PrepareInit()
    {
        Cmd = new BattleCommand(this);
        InitArea();
        initBlock();
    }

    private void Restart()
    {
        Cmd = new BattleCommand(this);
        RemoveAllSceneObject();
        ClearAllSceneObjectsDestroyed();
        Frame = 0;
        FormerTime = 0;
        Time = 0;
        UniID = 0;
        distanceIndex = 0;
        ResetSeed();
        AwaitFighters.Clear();
        EndMissles.Clear();
        MultiplyGameOverState.Clear();
        LogDic.Clear();
        LogDicNew.Clear();
        Statistics?.Restart();
        Battle.Restart();
    }

    private long[] FirstTeamSids(i_fight_arg battleMsg)
    {
        var sids = new long[TeamSize];
        if (battleMsg.attacker_team.Count == 0) return sids;

        var fights = battleMsg.attacker_team[0].fights;
        if (fights.Count > TeamSize)
            Log.Error($"[BattleScene] {fights.Count} fighters in the first team of battle {Sid}, room for {TeamSize}");
        for (var i = 0; i < Math.Min(fights.Count, TeamSize); i++) sids[i] = fights[i].sid;
        return sids;
    }
}
