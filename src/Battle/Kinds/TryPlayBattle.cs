/*
 * Runs a battle in which a hero from the fight argument joins the attackers of the group's row.
 * Init either sets up both sides or ends the battle at once. OnUpdate then looks for a fallen
 * side, next for the time limit, and otherwise lets the fight go on; it loads no further bout.
 */
using static BattleDef;

/// <summary>The player tries one hero, beside the battle's own monsters, against its first wave.</summary>
public sealed class TryPlayBattle(BattleScene scene) : TeamBattle(scene)
{
    private const double NoTimeLimit = 99999999.0;

    protected override double LeastStillTime => MinValue;

    public override void Init(i_fight_arg battleData, bool useDefender)
    {
        ResetFlags();
        if (Scene.Cfg is { } group && HeroOf(battleData) is { } hero) InitFromTables(group, null, null, hero);
        else Fail();
    }

    public override void Init(long[]? AttackerSids, long[][]? DefenserSids)
    {
        ResetFlags();
        Fail("only a fight argument can describe it");
    }

    public override bool OnUpdate()
    {
        // Also covers a failed Init, after which the sides may still be null.
        if (BattleOver) return true;

        IdleTime += FrameDelta;
        if (IsOneSideDown)
        {
            End(GetGameOverState(), Defenders!.IsAllDead);
            Log.Debug("[NormalBattle] BattleOver on AllDead.");
        }
        else if (IsTimeOver)
        {
            var state = GetOutOfTimeState();
            End(state, state == GameState.ArmyWin);
            Log.Debug("[NormalBattle] BattleOver on TimeOver.");
        }
        else GoOn();
        return true;
    }

    /// <summary>
    /// Replaces the base's range of 10 to 600.
    /// </summary>
    protected override double LimitTime(monster_group_cfg group) => NoTimeLimit;

    private static i_fight_fighter? HeroOf(i_fight_arg battleData)
    {
        // The row is checked here because AddHero relies on finding it.
        if (battleData.attacker_team is [{ fights: [var hero, ..] }, ..]
            && ConfigManager.Instance.GetConfigFromDic<monster_cfg>(hero.monster_sid) != null)
            return hero;

        Log.Error("[TryPlayBattle] the fight argument has no hero to play");
        return null;
    }
}
