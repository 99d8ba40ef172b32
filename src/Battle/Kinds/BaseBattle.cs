using static BattleDef;

/// <summary>
/// The rules of one battle: its two sides, when a bout ends, what follows and who has won. Raises
/// <see cref="EBattleStateView"/> for the views and listens to <see cref="EBattleState"/> from whoever runs the battle.
/// </summary>
public abstract partial class BaseBattle(BattleScene scene) : BattleEvent
{
    public bool BattleOver;

    /// <summary>A bout has ended and the next one waits until it has been shown.</summary>
    public bool WaitNextBattle;

    /// <summary>Seconds that a bout may take.</summary>
    public double TotalTime;

    /// <summary>Uids of who has moved in this frame.</summary>
    public readonly List<long> PosChangeFighters = [];

    public readonly Dictionary<long, long> SlaveForAuthorDic = [];
    public bool BattleSettlement;
    public TeamData? Attackers;
    public TeamData? Defenders;
    public readonly List<Fighter> mAllFighters = [];
    public readonly List<Fighter> mAllTeamFighters = [];

    /// <summary>Set before the start, it ends the battle as an error.</summary>
    public bool DieEffect;

    public BattleScene Scene { get; } = scene;

    public ETeamType SelfPlayerTeam { get; set; }

    /// <summary>The current bout, from 1; 0 before the first.</summary>
    public ushort BoutCount { get; set; }

    public ushort MaxBountCount { get; set; }

    public bool IsRunnig => !BattleSettlement && !WaitNextBattle;

    /// <summary>A new array on every call; rules that run each frame take the sides one by one.</summary>
    public TeamData?[] AllTeams => [Attackers, Defenders];

    public List<Fighter> AllFighters => mAllFighters;

    /// <summary>Each side's invisible fighter, which casts its team, joint and pet skills.</summary>
    public List<Fighter> AllTeamFighters => mAllTeamFighters;

    public abstract void Init(i_fight_arg battleData, bool useDefender);

    public abstract void Init(long[]? AttackerSids, long[][]? DefenserSids);

    /// <summary>Announces every fighter to the views.</summary>
    public abstract void LoadTeams(object? param);

    public abstract void LoadNextTeams();

    /// <summary>One frame of the rules. False: the objects do nothing in this frame.</summary>
    public abstract bool OnUpdate();

    public abstract void SkipBattle();

    /// <summary>Ends a battle that cannot be fought, or not to its end, and logs why.</summary>
    public abstract void Fail(string reason);

    public abstract void OnStartNextFight();

    public virtual void LoadNexBout() { }

    public virtual void ExitBattle()
    {
        ExitTeam(Attackers);
        ExitTeam(Defenders);
    }

    /// <summary>Drops what belongs to one battle only, before the same world starts over.</summary>
    public virtual void Restart()
    {
        StillTurn = 0;
        StillFrameTime = 0;
        SlaveForAuthorDic.Clear();
        PosChangeFighters.Clear();
        AtkWillDoGhostSkillData = DefWillDoGhostSkillData = null;
        AtkWillDoPetSkillData = DefWillDoPetSkillData = null;
    }

    public TeamData? GetTeamData(ETeamType eTeamType) => eTeamType == ETeamType.Attacker ? Attackers : Defenders;

    /// <summary>Rebuilds the flat lists after the fighters of a side have changed.</summary>
    public List<Fighter> ResetAllFighters()
    {
        mAllTeamFighters.Clear();
        AddTeamFighter(Attackers);
        AddTeamFighter(Defenders);
        mAllFighters.Clear();
        AddFighters(Attackers);
        AddFighters(Defenders);
        return mAllFighters;
    }

    public void AddSlaveAuthor(long slave, long author) => SlaveForAuthorDic[slave] = author;

    public Fighter? GetSlaveAuthor(long slave) => Scene.GetSceneObject<Fighter>(SlaveForAuthorDic.GetValueOrDefault(slave));

    public override void WriteState(StateWriter writer)
    {
        writer.Write("over", BattleOver);
        writer.Write("bout", BoutCount);
        writer.Write("still turn", StillTurn);
        writer.Write("still frame", (long)IsStillFrame);
        writer.Write("still time", StillFrameTime);
        WriteSide(writer, ETeamType.Attacker);
        WriteSide(writer, ETeamType.Defender);
    }

    private void WriteSide(StateWriter writer, ETeamType teamType)
    {
        writer.Begin("side", (long)teamType);
        foreach (var slot in GetAutoGhostSkillDatas(teamType)) writer.Write("auto", slot.isAuto);
        writer.Write("next joint skill", (teamType == ETeamType.Attacker ? AtkWillDoGhostSkillData : DefWillDoGhostSkillData)?.Sid ?? 0);
        writer.Write("next pet skill", (teamType == ETeamType.Attacker ? AtkWillDoPetSkillData : DefWillDoPetSkillData)?.Sid ?? 0);
        if (GetTeamData(teamType) is { } team)
        {
            writer.Write("team", team.ArrayIndex);
            writer.Write("sp", team.Sp);
            writer.Write("sp time", team.mSpResumeTime);
            writer.Write("kills", team.KillCount);
        }
        writer.End();
    }

    private void AddTeamFighter(TeamData? team)
    {
        if (team is { IsValidTeamFighters: true, TeamFighter: { } fighter }) mAllTeamFighters.Add(fighter);
    }

    private void AddFighters(TeamData? team)
    {
        if (team is { IsValidAllFighters: true, AllFighters: { } fighters }) mAllFighters.AddRange(fighters);
    }

    private static void ExitTeam(TeamData? team)
    {
        foreach (var fighter in team?.ArrayAll ?? [])
        {
            if (fighter == null) continue;
            if (!fighter.IsDie) StopBehaviors(fighter);
            fighter.AddState(EFightState.BattleOverNoEffect);
            Disarm(fighter);
        }

        if (team?.ArrayTeamFight is not { } teamFighter) return;
        StopBehaviors(teamFighter);
        Disarm(teamFighter);
    }

    protected static void StopBehaviors(Fighter fighter)
    {
        fighter.ObjBehavior.StopBehavior(false);
        fighter.ObjPassiveBehavior.StopBehavior(false);
    }

    protected static void Disarm(Fighter fighter)
    {
        fighter.Enemy = null;
        fighter.AI?.Clear();
        fighter.AI = null;
    }
}
