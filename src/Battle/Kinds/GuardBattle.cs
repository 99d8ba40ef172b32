/*
 * Runs a single bout that ends when the attackers are dead, the kill target is reached or the time
 * is up. Both Init methods look up the target for the scene's group before they load the teams,
 * and OnUpdate compares it with the attackers' kills while the battle runs.
 */
using static BattleDef;

/// <summary>
/// The attackers hold out as long as they can. Whatever ends the battle, they have won; what it is worth is their number
/// of kills. There is one bout.
/// </summary>
public sealed class GuardBattle(BattleScene scene) : TeamBattle(scene)
{
    private const long KillTargetRow = 35;

    /// <summary>The number of kills that ends the battle.</summary>
    public int PassKillNum { get; private set; }

    public override void Init(i_fight_arg battleData, bool useDefender)
    {
        ResetFlags();
        if (Scene.Cfg is { } group)
        {
            PassKillNum = KillTargetOf(group.id);
            InitFromArgument(group, battleData, useDefender);
        }
        else Fail();
    }

    public override void Init(long[]? AttackerSids, long[][]? DefenserSids)
    {
        ResetFlags();
        if (Scene.Cfg is { } group)
        {
            PassKillNum = KillTargetOf(group.id);
            InitFromTables(group, AttackerSids, DefenserSids, null);
        }
        else Fail();
    }

    public override bool OnUpdate()
    {
        if (BattleOver) return true;

        IdleTime += FrameDelta;
        // Being all dead is not enough: AllInDeadBehavior must hold too, so the end waits for
        // that. Reaching the kill target ends the battle even with defenders still standing.
        if (Attackers is { IsAllDead: true, AllInDeadBehavior: true } || Attackers!.KillCount >= PassKillNum)
        {
            End(GetGameOverState(), true);
            Log.Debug("[NormalBattle] BattleOver on AllDead.");
        }
        else if (IsTimeOver)
        {
            End(GetOutOfTimeState(), true);
            Log.Debug("[NormalBattle] BattleOver on TimeOver.");
        }
        else GoOn();
        return true;
    }

    public override void WriteState(StateWriter writer)
    {
        base.WriteState(writer);
        writer.Write("kill target", PassKillNum);
    }

    protected override GameState GetOutOfTimeState() => GameState.ArmyWin;

    protected override GameState GetGameOverState() => GameState.ArmyWin;

    private static int KillTargetOf(long group)
    {
        // Entries read group#kills, parted by bars: from 7#50|8#80 group 8 gets 80. The first
        // match counts, and an entry with fewer than two numbers is skipped.
        foreach (var entry in DefineText(KillTargetRow).Split('|'))
        {
            if (QVUtils.ToLongArray(entry, '#') is [var id, var kills, ..] && id == group) return (int)kills;
        }
        // A group without an entry gets a target out of reach, so death or time has to end its
        // battle.
        return int.MaxValue;
    }
}
