using static BattleDef;
using SideRows = System.Collections.Generic.Dictionary<BattleDef.ETeamType, System.Collections.Generic.Dictionary<ulong, long[]>>;

/// <summary>
/// Counts what every fighter and every joint and pet card skill has done, bout by bout. It only listens: the battle is the
/// same without it.
/// </summary>
public sealed partial class BattleStatistics : BattleEvent
{
    private readonly Dictionary<int, List<Fighter>> teamDic = [];
    private readonly Dictionary<Fighter, long[]> fighterDic = [];
    private readonly Dictionary<int, SideRows> AllGhostSkillDic = [];
    private readonly Dictionary<int, SideRows> AllPetSkillDic = [];

    public BattleStatistics(BattleScene Scene)
    {
        this.Scene = Scene;
        Scene.Statistics = this;
        foreach (var (key, listener) in Listeners) Scene.Battle.AddEvent(key, listener);
    }

    public BattleScene Scene { get; }

    public SideRows? CurGhostSkillDic => AllGhostSkillDic.GetValueOrDefault(Scene.Battle.BoutCount);

    public SideRows? CurPetSkillDic => AllPetSkillDic.GetValueOrDefault(Scene.Battle.BoutCount);

    /// <summary>Starts the rows of a bout, once its fighters and card skills are there.</summary>
    public void InitCurData(int teamIndex)
    {
        if (!teamDic.TryGetValue(teamIndex, out var fighters)) teamDic.Add(teamIndex, fighters = []);

        foreach (var team in Scene.Battle.AllTeams)
        {
            if (team == null) continue;
            AddRows(fighters, team.ArrayAll);
            foreach (var waiting in team.AwaitFighters.Values) AddRows(fighters, waiting);
            AddRows(AllGhostSkillDic, teamIndex, team.TeamType, team.GhostCardSkills.GetValueOrDefault(teamIndex));
            AddRows(AllPetSkillDic, teamIndex, team.TeamType, team.PetCardSkills.GetValueOrDefault(teamIndex));
        }
    }

    /// <summary>Forgets everything, for a battle that starts over.</summary>
    public void Restart()
    {
        teamDic.Clear();
        fighterDic.Clear();
        AllGhostSkillDic.Clear();
        AllPetSkillDic.Clear();
    }

    /// <summary>Who is credited for what a fighter does: a summon's deeds count for its author.</summary>
    public static Fighter? GetAuthor(Fighter? fighter) => fighter is { UnitType: EUnitType.Summon } ? fighter.Author : fighter;

    protected override void OnDispose()
    {
        foreach (var (key, listener) in Listeners) Scene.Battle.RemoveEvent(key, listener);
        teamDic.Clear();
        fighterDic.Clear();
    }

    private (EStatisticsEvent Key, EventCallBack Listener)[] Listeners =>
    [
        (EStatisticsEvent.DmgOut, OnDmgOut),
        (EStatisticsEvent.HpRecover, OnHpRecover),
        (EStatisticsEvent.DmgOutReal, OnDmgOutReal),
        (EStatisticsEvent.DmgInReal, OnDmgInReal),
        (EStatisticsEvent.CreateGuard, OnGuardReal),
    ];

    private void OnDmgOut(object[] args) => Credit(args, EStatisticsFighter.DmgOut);

    private void OnHpRecover(object[] args) => Credit(args, EStatisticsFighter.HpRecover);

    private void OnDmgOutReal(object[] args) => Credit(args, EStatisticsFighter.DmgOutReal);

    private void OnGuardReal(object[] args) => Credit(args, EStatisticsFighter.CreateGuard);

    private void OnDmgInReal(object[] args)
    {
        if (args is [long amount, _, Fighter target, ..] && fighterDic.TryGetValue(target, out var row))
            row[(int)EStatisticsFighter.DmgInReal] += amount;
    }

    /// <summary>Every event carries the amount, who did it, to whom, and with which skill.</summary>
    private void Credit(object[] args, EStatisticsFighter slot)
    {
        if (args is not [long amount, var source, _, var cause, ..]) return;

        if (GetAuthor(source as Fighter) is { } author && fighterDic.TryGetValue(author, out var row)) row[(int)slot] += amount;
        if (cause is not SkillData skill) return;

        Credit(CurGhostSkillDic, skill, amount, slot);
        Credit(CurPetSkillDic, skill, amount, slot);
    }

    private static void Credit(SideRows? rows, SkillData skill, long amount, EStatisticsFighter slot)
    {
        if (rows != null && BattleStatusticsUtils.TryGetValueFromSub(rows, skill.fighterTeamType, skill.CardSkillSid, out var row))
            row[(int)slot] += amount;
    }

    /// <summary>Who has a row keeps it.</summary>
    private void AddRows(List<Fighter> fighters, Fighter[]? team)
    {
        foreach (var fighter in team ?? [])
        {
            if (fighter == null || fighterDic.ContainsKey(fighter)) continue;

            var row = new long[(int)EStatisticsFighter.MaxCount];
            row[(int)EStatisticsFighter.Sid] = fighter.Data.Sid;
            row[(int)EStatisticsFighter.StarCount] = fighter.Data.mStar;
            row[(int)EStatisticsFighter.Lv] = fighter.Data.Lv;
            row[(int)EStatisticsFighter.Skin] = fighter.SkinSid;
            fighterDic.Add(fighter, row);
            fighters.Add(fighter);
        }
    }

    private static void AddRows(Dictionary<int, SideRows> table, int teamIndex, ETeamType teamType, List<ulong>? cards)
    {
        var sides = BattleStatusticsUtils.GetOrCreate(table, teamIndex, true)!; // asked to create it
        var rows = BattleStatusticsUtils.GetOrCreate(sides, teamType, true)!;
        foreach (var card in cards ?? [])
        {
            var row = new long[(int)EStatisticsFighter.MaxCount];
            row[(int)EStatisticsFighter.Sid] = (long)card;
            rows.TryAdd(card, row);
        }
    }
}
