/*
 * Brings both sides' waiting teams into a battle that is already going on. OnUpdate takes one
 * branch per frame: a run-in under way, then an entry that is due, then a fallen side, then the
 * time limit. StartEntry sets RunFrame to 1, RunIn counts it up, and Arrive resets it, raises
 * AwaitEnterIndex and adds the newcomers. That index picks the timing of the next entry, while the
 * key of the waiting team is one higher.
 */
using static BattleDef;

/// <summary>
/// Each side brings three teams. The first fights from the start; the others run in later, both sides together, or earlier
/// when a side is down. Only then does the battle end like any other.
/// </summary>
public sealed class SoulDuelBattle(BattleScene scene) : TeamBattle(scene)
{
    private const long EntryRow = 41;
    private const int Entries = 2;

    private readonly int[] NeedRunFrame = new int[Entries];
    private readonly float[] RunDistance = new float[Entries];
    private readonly int[] AwaitEnterFrame = new int[Entries];

    /// <summary>The number of the frame of a run-in, from 1; 0 while nobody runs in.</summary>
    private int RunFrame;

    /// <summary>
    /// The scene frame of the latest arrival, 0 before the first; the wait for the next entry is
    /// measured from it.
    /// </summary>
    private int LastAwaitEnterFrame;

    /// <summary>Entries that have arrived: 0, 1 or 2.</summary>
    public int AwaitEnterIndex { get; private set; }

    /// <summary>Entries that came early because the defenders were down.</summary>
    public int AheadRunTime { get; private set; }

    protected override bool IsMatchFight => Scene.msgBattleMsgCur?.fight_type == (uint)EBattleType.MatchFight;

    public override void Init(i_fight_arg battleData, bool useDefender)
    {
        ResetFlags();
        ReadEntries();
        AwaitEnterIndex = LastAwaitEnterFrame = RunFrame = AheadRunTime = 0;
        if (Scene.Cfg is { } group) InitFromArgument(group, battleData, useDefender);
        else Fail();
    }

    public override void Init(long[]? AttackerSids, long[][]? DefenserSids)
    {
        ResetFlags();
        Fail("only a fight argument can describe it");
    }

    /// <summary>Frames until the waiting team begins to run in; 0 unless it is the next one.</summary>
    public long GetAwaitState(int index)
    {
        if (RunFrame > 0 || index != AwaitEnterIndex + 1 || AwaitEnterIndex >= Entries) return 0;
        // With the last arrival at frame 900, a wait of 600 and the scene at 1200, this gives 300;
        // an overdue entry gives 0.
        return Math.Max(0, (long)LastAwaitEnterFrame + AwaitEnterFrame[AwaitEnterIndex] - Scene.Frame);
    }

    public override bool OnUpdate()
    {
        if (BattleOver) return true;

        IdleTime += FrameDelta;
        // While a run-in lasts, neither a fallen side nor the time limit is looked at. An entry
        // that is due also goes before a fallen side, so it does not count as early.
        if (RunFrame > 0) RunIn();
        else if (IsEntryDue) StartEntry(false);
        else if (IsOneSideDown) OnSideDown();
        else if (IsTimeOver)
        {
            var state = GetOutOfTimeState();
            End(state, state == GameState.ArmyWin);
            Log.Debug("[SoulDuelBattle] BattleOver on TimeOver.");
        }
        else GoOn();
        return true;
    }

    public override void LoadNexBout()
    {
        Scene.ResetSeed();
        BoutCount++;
        Attackers!.ArrayIndex++;
        Defenders!.ArrayIndex++;
        ResetAllTeamLists();
        Attackers.SetSP(0, false);
        Defenders.SetSP(0, false);
        SetEnemyFight();
        SetSelfFight();

        // The same fighters go on: the scene is emptied first and then filled again from the team
        // arrays, and the reverse order would lose them.
        Scene.RemoveAllSceneObject();
        Scene.ClearAllSceneObjectsDestroyed();
        AddBack(Attackers);
        AddBack(Defenders);
        Scene.StoneAverageLv = Attackers.GetStoneAvLv() / 10.0;
        Scene.RandomAllSceneObject();
        Scene.UpdateDist();
        Scene.ReInitTime();
        ContinueWithNextFight();
    }

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        writer.Write("entries", AwaitEnterIndex);
        writer.Write("run frame", RunFrame);
        writer.Write("last entry", LastAwaitEnterFrame);
    }

    protected override void LoadAttackers(i_fight_arg battleData) => Attackers!.InitAwaitFight(battleData.attacker_team);

    protected override void LoadDefenders(i_fight_arg battleData, bool useDefender)
    {
        Defenders!.InitAwaitFight(battleData.defender_team);
        CountFirstBout();
    }

    private bool IsEntryDue =>
        AwaitEnterIndex < Entries && (long)Scene.Frame - LastAwaitEnterFrame >= AwaitEnterFrame[AwaitEnterIndex];

    /// <summary>Six numbers: whole seconds to each entry, then frames and distance of each run-in.</summary>
    private void ReadEntries()
    {
        var values = Array.ConvertAll(DefineParts(EntryRow, 6), part => QVUtils.ToFloat(part));
        for (var i = 0; i < Entries; i++)
        {
            // Values 20, 40, 30, 5, 45, 6 make the first entry wait 20 seconds and run 30 frames
            // over 5, the second wait 40 seconds and run 45 frames over 6. The cast applies before
            // the multiplication, so 20.7 seconds count as 20.
            AwaitEnterFrame[i] = (int)values[i] * FrameRate;
            NeedRunFrame[i] = (int)values[2 + 2 * i];
            RunDistance[i] = values[3 + 2 * i];
        }
    }

    /// <summary>A still frame delays an entry, it never cancels one.</summary>
    private void StartEntry(bool isEarly)
    {
        // Nothing has changed yet, so OnUpdate can try the entry again in a later frame.
        if (CheckStillFrameUpdate()) return;

        if (isEarly && Defenders!.IsAllDead) AheadRunTime++;
        RunFrame = 1;
        DispatchEvent(EBattleStateView.AwaitBeginRun, AwaitEnterIndex + 1);
        AnnounceRun(Attackers!);
        AnnounceRun(Defenders!);
    }

    private void AnnounceRun(TeamData team)
    {
        foreach (var fighter in Waiting(team, AwaitEnterIndex + 1))
            Scene.DispatchEvent(ESceneObjectViewEvent.AwaitFighterRun, new EntryRun(fighter, NeedRunFrame[AwaitEnterIndex], RunDistance[AwaitEnterIndex]));
    }

    private void RunIn()
    {
        if (CheckStillFrameUpdate()) return;

        // StartEntry counted frame 1, so a need of 30 is met on the 29th call that gets this far.
        RunFrame++;
        if (RunFrame >= NeedRunFrame[AwaitEnterIndex]) Arrive();
    }

    private void Arrive()
    {
        RunFrame = 0;
        // The index must rise before Waiting is called: it then equals the key of the team that
        // has just run in.
        AwaitEnterIndex++;
        var attackers = Waiting(Attackers!, AwaitEnterIndex);
        var defenders = Waiting(Defenders!, AwaitEnterIndex);
        Scene.AddRandomAwaitFighters(attackers, defenders);
        Attackers!.ArrayAll = [.. Attackers.ArrayAll ?? [], .. attackers];
        Defenders!.ArrayAll = [.. Defenders.ArrayAll ?? [], .. defenders];
        Scene.UpdateDist();

        foreach (var fighter in attackers) Join(fighter, new AutoAI());
        foreach (var fighter in defenders) Join(fighter, new MonsterAI());
        // The flat lists are rebuilt after both sides have joined and before EnterScene, so all
        // newcomers are in place when the first one enters.
        ResetAllFighters();
        LastAwaitEnterFrame = (int)Scene.Frame;

        foreach (var fighter in attackers) EnterScene(fighter);
        foreach (var fighter in defenders) EnterScene(fighter);
    }

    private void Join(Fighter fighter, FighterAI ai)
    {
        fighter.impactFighter = Scene.Collide(fighter, null, BattleScene.CollideSize.Normal);
        if (fighter.impactFighter != null) fighter.bImpactPos = true;
        fighter.SetAI(ai, FighterAiSkillState.MasterSkill);
        fighter.DispatchEvent(ESceneObjectViewEvent.AwaitFighterEnter, fighter);
    }

    private void OnSideDown()
    {
        // While an entry is left, a fallen side calls it in early instead of ending the battle. An
        // entry for which nobody waits still runs its frames and is used up.
        if (AwaitEnterIndex < Entries)
        {
            StartEntry(true);
            return;
        }
        End(GetGameOverState(), Defenders!.IsAllDead);
        Log.Debug("[SoulDuelBattle] BattleOver on AllDead.");
    }

    private void AddBack(TeamData team)
    {
        if (team.ArrayTeamFight != null) Scene.AddSceneObject(team.ArrayTeamFight);
        foreach (var fighter in team.ArrayAll ?? [])
        {
            if (fighter != null) Scene.AddSceneObject(fighter);
        }
    }

    /// <summary>A side that brings no such team sends nobody.</summary>
    private static Fighter[] Waiting(TeamData team, int key) => team.AwaitFighters.GetValueOrDefault(key) ?? [];
}
