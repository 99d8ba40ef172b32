/*
 * Counts deeds in arrays of long with one slot for each EStatisticsFighter value: a row for each
 * fighter, and a row for each card skill by bout and side. The constructor enters the object in
 * the scene and subscribes to the battle's events, which lead to Credit, OnDmgInReal or the
 * JointCasts counter. These handlers only add to rows that exist, so InitCurData must run for a
 * bout before its deeds, or the amounts are dropped. Restart empties the counts but goes on
 * listening; OnDispose ends the listening.
 */
using static BattleDef;
using SideRows = System.Collections.Generic.Dictionary<BattleDef.ETeamType, System.Collections.Generic.Dictionary<ulong, long[]>>;

/// <summary>
/// Counts what every fighter and every joint and pet card skill has done, bout by bout. It only listens: the battle is the
/// same without it.
/// </summary>
public sealed partial class BattleStatistics : BattleEvent
{
    private const long ChestsRow = 38;

    /// <summary>
    /// By bout, the fighters whose row was made in that bout. Someone who fights on in the next is
    /// not listed again.
    /// </summary>
    private readonly Dictionary<int, List<Fighter>> teamDic = [];
    /// <summary>
    /// One row for the whole battle, so a fighter's amounts run on from bout to bout.
    /// </summary>
    private readonly Dictionary<Fighter, long[]> fighterDic = [];
    /// <summary>
    /// Bout, then side, then card sid. Unlike a fighter, a card gets a fresh row in each bout.
    /// </summary>
    private readonly Dictionary<int, SideRows> AllGhostSkillDic = [];
    private readonly Dictionary<int, SideRows> AllPetSkillDic = [];
    /// <summary>
    /// Every subscription goes through here, those on bosses included, so that OnDispose can end
    /// them together.
    /// </summary>
    private readonly Subscriptions heard = new();

    public BattleStatistics(BattleScene Scene)
    {
        this.Scene = Scene;
        Scene.Statistics = this;
        heard.Add<Deed>(Scene.Battle, EStatisticsEvent.DmgOut, deed => Credit(deed, EStatisticsFighter.DmgOut));
        heard.Add<Deed>(Scene.Battle, EStatisticsEvent.HpRecover, deed => Credit(deed, EStatisticsFighter.HpRecover));
        heard.Add<Deed>(Scene.Battle, EStatisticsEvent.DmgOutReal, deed => Credit(deed, EStatisticsFighter.DmgOutReal));
        heard.Add<Deed>(Scene.Battle, EStatisticsEvent.DmgInReal, OnDmgInReal);
        heard.Add<Deed>(Scene.Battle, EStatisticsEvent.CreateGuard, deed => Credit(deed, EStatisticsFighter.CreateGuard));
        // Only casts of the attackers whose skill is not PassiveGhost add 1; a cast without a
        // skill does not match and adds 0.
        heard.Add<TeamSkill>(Scene.Battle, EBattleStateView.DoAutoGhostSkill, cast => JointCasts += cast is { Side: ETeamType.Attacker, Skill.Cfg.PassiveGhost: false } ? 1 : 0);
    }

    public BattleScene Scene { get; }

    /// <summary>How often the attackers have joined their skills, without what answers by itself.</summary>
    public int JointCasts { get; private set; }

    /// <summary>How many the boss has dropped.</summary>
    public int Chests { get; private set; }

    /// <summary>The effects that are chests.</summary>
    public static long[] ChestEffects => ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(ChestsRow)?.GetParams() ?? [];

    /// <summary>
    /// Null until InitCurData has run for the battle's current BoutCount; its teamIndex has to be
    /// that same number, or credits for card skills find no row.
    /// </summary>
    public SideRows? CurGhostSkillDic => AllGhostSkillDic.GetValueOrDefault(Scene.Battle.BoutCount);

    public SideRows? CurPetSkillDic => AllPetSkillDic.GetValueOrDefault(Scene.Battle.BoutCount);

    /// <summary>Starts the rows of a bout, once its fighters and card skills are there.</summary>
    public void InitCurData(int teamIndex)
    {
        // May run again for the same bout: fighters and cards that have a row keep it with its
        // counts, and only newcomers are added.
        if (!teamDic.TryGetValue(teamIndex, out var fighters)) teamDic.Add(teamIndex, fighters = []);

        foreach (var team in Scene.Battle.AllTeams)
        {
            if (team == null) continue;
            AddRows(fighters, team.ArrayAll);
            // Those still waiting get their rows now, so that what they do after entering later in
            // the bout is counted.
            foreach (var waiting in team.AwaitFighters.Values) AddRows(fighters, waiting);
            AddRows(AllGhostSkillDic, teamIndex, team.TeamType, team.GhostCardSkills.GetValueOrDefault(teamIndex));
            AddRows(AllPetSkillDic, teamIndex, team.TeamType, team.PetCardSkills.GetValueOrDefault(teamIndex));
        }
    }

    /// <summary>Forgets everything, for a battle that starts over.</summary>
    public void Restart()
    {
        // The subscriptions made by the constructor stay, so counting resumes as soon as
        // InitCurData has made new rows.
        teamDic.Clear();
        fighterDic.Clear();
        AllGhostSkillDic.Clear();
        AllPetSkillDic.Clear();
        JointCasts = Chests = 0;
    }

    /// <summary>Who is credited for what a fighter does: a summon's deeds count for its author.</summary>
    public static Fighter? GetAuthor(Fighter? fighter) => fighter is { UnitType: EUnitType.Summon } ? fighter.Author : fighter;

    protected override void OnDispose()
    {
        // Listening ends first, so no event arrives while the rows are being cleared.
        heard.End();
        teamDic.Clear();
        fighterDic.Clear();
    }

    /// <summary>
    /// Goes by the target, not the author, and without GetAuthor: a hit on a summon is entered in
    /// the summon's own row.
    /// </summary>
    private void OnDmgInReal(Deed deed)
    {
        if (deed.Target is { } target && fighterDic.TryGetValue(target, out var row)) row[(int)EStatisticsFighter.DmgInReal] += deed.Amount;
    }

    /// <summary>
    /// The two steps are independent. If a summon deals 50 with a card skill, its author's row and
    /// the card's row each gain 50; a deed without an author still counts for the card.
    /// </summary>
    private void Credit(Deed deed, EStatisticsFighter slot)
    {
        if (GetAuthor(deed.Author) is { } author && fighterDic.TryGetValue(author, out var row)) row[(int)slot] += deed.Amount;
        if (deed.Skill is not { } skill) return;

        // Both tables are tried. A skill whose CardSkillSid has no row in either adds nothing,
        // which is how ordinary skills drop out.
        Credit(CurGhostSkillDic, skill, deed.Amount, slot);
        Credit(CurPetSkillDic, skill, deed.Amount, slot);
    }

    /// <summary>
    /// The side is taken from the skill, not from the deed's author.
    /// </summary>
    private static void Credit(SideRows? rows, SkillData skill, long amount, EStatisticsFighter slot)
    {
        if (rows != null && BattleStatusticsUtils.TryGetValueFromSub(rows, skill.fighterTeamType, skill.CardSkillSid, out var row))
            row[(int)slot] += amount;
    }

    /// <summary>Who has a row keeps it.</summary>
    private void AddRows(List<Fighter> fighters, Fighter[]? team)
    {
        // A missing team and empty places in it are passed over.
        foreach (var fighter in team ?? [])
        {
            if (fighter == null || fighterDic.ContainsKey(fighter)) continue;

            // The slots filled below describe the fighter and are no counts. They hold the values
            // of this moment; a later change of level or skin does not reach the row.
            var row = new long[(int)EStatisticsFighter.MaxCount];
            row[(int)EStatisticsFighter.Sid] = fighter.Data.Sid;
            row[(int)EStatisticsFighter.StarCount] = fighter.Data.mStar;
            row[(int)EStatisticsFighter.Lv] = fighter.Data.Lv;
            row[(int)EStatisticsFighter.Skin] = fighter.SkinSid;
            fighterDic.Add(fighter, row);
            fighters.Add(fighter);
            // Comes after the check for an existing row, so a boss who stays for several bouts is
            // heard once and his chests are not counted double.
            if (fighter.UnitType == EUnitType.Boss && Scene.msgBattleMsgCur?.fight_type == (uint)EBattleType.GuildBoss) CountChests(fighter);
        }
    }

    /// <summary>
    /// The ids are read from the configuration once and kept by the handler, not looked up again
    /// for each effect that begins.
    /// </summary>
    private void CountChests(Fighter boss)
    {
        var chests = ChestEffects;
        heard.Add<BaseEffect>(boss, ESceneObjectViewEvent.EffectBegin, effect => Chests += chests.Contains(effect.AloneSid) ? 1 : 0);
    }

    /// <summary>
    /// The entries for bout and side are made even when there are no cards, so later lookups find
    /// an empty table. TryAdd leaves a card's row and its counts alone when the bout is set up
    /// again.
    /// </summary>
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
