/*
 * Checks the trigger conditions of skills, each built from a config row and asked about the same
 * small battle. A test first shapes the arena, mostly by making F1 differ from the other two foes,
 * and then calls Check, which builds the condition through Make and runs it for the hero. The
 * number column gives the least and, if there is a second number, the most fighters that may
 * match. Sharing the collection "log" keeps these tests from running in parallel with others in
 * it, which matters as one of them captures log lines.
 */
namespace Battle.Tests.Configs;

/// <summary>The set holds three foes of the asking hero; F1 is the first of them.</summary>
[Collection("log")]
public sealed class ConditionTests
{
    /// <summary>
    /// Two attackers stand against three defenders. xUnit makes a new instance for each row, so
    /// changes to the arena or the skill do not reach the next one.
    /// </summary>
    private readonly Arena arena = new(2, 3);
    private readonly SkillData skill = new(0, 1, 0, ETeamType.Attacker) { Distances = 2 };

    public ConditionTests()
    {
        skill.lstConditionFighter.AddRange(arena.Defenders);
    }

    private Fighter Hero => arena.Hero;

    private Fighter F1 => arena.Foe;

    /// <summary>
    /// Ratios are in ten-thousandths and the limits are inclusive: 300 of 1000 HP is 3000, so
    /// "less" holds at 3000 and fails at 2999. The hit of 50 is 500 of the maximum but 1666.7 of
    /// the 300 HP left, so 1666 passes. The team's 2300 of 3000 is 7666.7, hence true at 7667,
    /// while at 7666 nobody matches and "0 0" is met.
    /// </summary>
    [Theory]
    [InlineData("ConNone", "", "2", true)]
    [InlineData("ConNone", "", "2 2", false)]
    [InlineData("ConHPGreaterMaxHP", "10000", "2 2", true)] // F1 has 300 of 1000
    [InlineData("ConHPLessMaxHP", "3000", "1 1", true)]
    [InlineData("ConHPLessMaxHP", "2999", "1", false)]
    [InlineData("ConDamageGreaterMaxHP", "500", "1 1", true)] // it was hit for 50
    [InlineData("ConDamageLessMaxHP", "499", "2 2", true)]
    [InlineData("ConDamageGreaterHP", "1666", "1 1", true)]
    [InlineData("ConMPGreaterMaxMP", "5000", "1 1", true)] // it has 500 of 1000 MP
    [InlineData("ConMPLessMaxMP", "4999", "2 2", true)]
    [InlineData("ConDeductGreaterMaxMP", "1000", "1 1", true)] // it has lost 150
    [InlineData("ConDeductLessMaxMP", "1000", "1", false)]
    [InlineData("ConAttributeLessTarget", "1 1 10000", "1", false)]
    [InlineData("ConAttributeGreaterTarget", "1 1 10000", "3", true)]
    [InlineData("ConAttributeGreaterSelf", "6 6 3001", "2 2", true)]
    [InlineData("ConAttributeLessSelf", "5 4 3001", "1 1", true)]
    [InlineData("ConAttributeGreaterPercentage", "2 10000", "", true)]
    [InlineData("ConAttributeGreaterPercentage", "3 -50", "3", true)]
    [InlineData("ConAttributeLessPercentage", "9 10000", "", false)]
    [InlineData("ConTeamHPLessMaxHP", "0 7667", "1", true)] // 2300 of 3000
    [InlineData("ConTeamHPLessMaxHP", "0 7666", "0 0", true)]
    [InlineData("ConTeamHPGreaterMaxHP", "1 10000", "1", true)]
    [InlineData("ConMpGreaterTarget", "10000", "3", true)] // the hero has 500 too
    [InlineData("ConMpGreaterTarget", "10001", "2 2", true)]
    [InlineData("ConMpLessTarget", "10000", "1 1", true)]
    [InlineData("ConSpGreaterTarget", "20000", "3", true)] // 8 against 4
    [InlineData("ConSpLessTarget", "19999", "1", false)]
    public void Resources(string kind, string parameters, string number, bool expected)
    {
        F1.Data[EFightProp.Hp] = 300;
        F1.Data[EFightProp.LastDefDamage] = 50;
        Hero.SetMp(500, false);
        F1.SetMp(500, false);
        // A loss is stored as a negative change; the rows compare its size, 150 of 1000 or 1500
        // ten-thousandths, with their limit of 1000.
        F1.Data[EFightProp.LastMpChangeNotSkill] = -150;
        arena.Scene.Battle.Attackers!.SetSP(8, false);
        arena.Scene.Battle.Defenders!.SetSP(4, false);
        Assert.Equal(expected, Check(kind, parameters, number));
    }

    /// <summary>
    /// Distances are in ten-thousandths too: F1 is 1.5 away, so 15000 includes it and 14999 does
    /// not. The rows that compare team sizes give no number, as they ask about the teams and not
    /// about single foes.
    /// </summary>
    [Theory]
    [InlineData("ConDistance", "15000 0", "1 1", true)] // the foes stand 1.5, 3 and 5 away
    [InlineData("ConDistance", "14999 0", "1", false)]
    [InlineData("ConMyCircleArea", "10000", "3", true)]
    [InlineData("ConMyCircleArea", "10000 25000", "2 2", true)]
    [InlineData("ConMyAtkDistance", "0", "1 1", true)]
    [InlineData("ConMyAtkDistance", "1", "2 2", true)]
    [InlineData("ConMyFrontOrBack", "0", "3", true)] // they look at the hero
    [InlineData("ConMyFrontOrBack", "3", "1", false)]
    [InlineData("ConInMyOrEnemyArea", "0", "1 1", true)] // the first has crossed the line
    [InlineData("ConInMyOrEnemyArea", "1", "2 2", true)]
    [InlineData("ConAreaFighterNumCompare", "0 0", "", true)]
    [InlineData("ConAreaFighterNumCompare", "0 1", "", false)]
    [InlineData("ConFighterNumContrast", "0 0", "", true)] // three against two
    [InlineData("ConFighterNumContrast", "0 7", "", false)]
    [InlineData("ConCollide", "0 0 0 0 0 0 0 0", "0", true)]
    [InlineData("ConCollide", "0 0 0 0 0 0 0 0", "1", false)]
    public void Places(string kind, string parameters, string number, bool expected)
    {
        // The hero at -2 gives the distances 1.5, 3 and 5. Only F1 has a position below zero among
        // the foes, which puts it on the hero's side of the line.
        arena.Place(Hero, -2).Place(F1, -0.5).Place(arena.Defenders[1], 1).Place(arena.Defenders[2], 3);
        foreach (var foe in arena.Defenders) foe.initTeamDis();
        Assert.Equal(expected, Check(kind, parameters, number));
    }

    /// <summary>
    /// Only F1 gets the state, the summoner, the enemy and the trigger mark below. A condition on
    /// one of them therefore matches exactly one foe, and its opposite exactly two.
    /// </summary>
    [Theory]
    [InlineData("ConTargetUnitID", "1", "3", true)]
    [InlineData("ConRoom", "1", "1 1", true)] // F1 is dizzy
    [InlineData("ConRoom", "99", "1", false)]
    [InlineData("ConSummonJudge", "0", "2 2", true)] // and a summon
    [InlineData("ConSummonJudge", "1", "1 1", true)]
    [InlineData("ConProfessionJudge", "0 3", "3", true)]
    [InlineData("ConElementsJudge", "4", "1", false)]
    [InlineData("ConEquipJudge", "0", "3", true)]
    [InlineData("ConAttackDisJudge", "0", "3", true)]
    [InlineData("ConIsLockMe", "1", "1 1", true)] // and after the hero
    [InlineData("ConIsLockMe", "0", "2 2", true)]
    [InlineData("ConHadSkillID", "101", "1 1", true)]
    [InlineData("ConThisIsMe", "", "1", false)]
    [InlineData("ConIsTrigger", "", "1 1", true)]
    [InlineData("ConWhichSkillTriggerMe", "7", "", false)]
    [InlineData("ConNotDoSkill", "0", "3", true)]
    [InlineData("ConNotDoSkill", "1", "", false)]
    public void Identities(string kind, string parameters, string number, bool expected)
    {
        F1.AddState(EFightState.Dizz);
        F1.Summoner = Hero;
        F1.Enemy = Hero;
        F1.Data.SetSkills([10ul]);
        // ConIsTrigger finds the fighter by this uid, which is stored among the skill's properties
        // and not on the fighter.
        skill.NowProps[(int)EFightProp.LastTrigger] = F1.Uid;
        Assert.Equal(expected, Check(kind, parameters, number));
    }

    /// <summary>The hero has given F1 three stacks of the debuff 5001, which replaced two; it is the last that F1 has received.</summary>
    [Theory]
    [InlineData("ConHadEffectID", "1 0 5001", "1 1", true)]
    [InlineData("ConHadEffectID", "0 0 5001 4", "1", false)]
    [InlineData("ConHadEffectID", "0 0 5001 0 0", "2 2", true)] // who has none of it
    [InlineData("ConHadEffectID", "0 1 5001 2 2", "1 1", true)] // what it has replaced
    [InlineData("ConHadEffectType", "0 0 1 1 303", "1 1", true)]
    [InlineData("ConHadEffectType", "0 0 0 0 303", "2 2", true)]
    [InlineData("ConOwnBuffType", "0 0 1 1 1 2", "1 1", true)] // a debuff with hard control counts once
    [InlineData("ConOwnCustomId", "0 0 1 9 44", "1 1", true)]
    [InlineData("ConLastAddBuffid", "1 5001", "1 1", true)]
    [InlineData("ConLastAddBuffType", "0 303", "1 1", true)]
    [InlineData("ConLastAddBuffSign", "0 0", "1", false)]
    [InlineData("ConLastAddCustomId", "0 44", "1 1", true)]
    [InlineData("ConLastDispelBuffid", "0 6001", "1 1", true)]
    [InlineData("ConLastDispelBuffType", "0 301", "1 1", true)]
    [InlineData("ConLastDispelBuffSign", "0 3", "1 1", true)]
    [InlineData("ConLastDispelCustomId", "0 44", "1", false)]
    public void Effects(string kind, string parameters, string number, bool expected)
    {
        // Three stacks make the row that needs at least four fail, while the row for zero stacks
        // finds the other two foes. The rows with 303 and 44 look for this effect's type and
        // custom id.
        var effect = new EffBleed
        {
            Sid = 5001, AloneSid = 5001, AuthorUid = Hero.Uid, OverlayCount = 3, SkillEffectType = ESkillEffectType.EffBleed,
            BfType = EffectType.Subtract, ControlType = EffectControlType.Force, CustomId = [44],
        };
        F1.Effect.AllEffects.Add(5001, effect);
        // This carries the same effect as trigger data, for the second check at the end of the
        // test.
        var added = new TriggerArgData();
        added.ParseData(effect);
        (F1.LastAddEffectUid, F1.LastAddEffectid, F1.LastAddEffectAuthorUid) = (5001, 5001, Hero.Uid);
        (F1.LastAddEffectType, F1.LastAddEffectByType, F1.LastAddEffectCustomId) = (effect.SkillEffectType, effect.BfType, effect.CustomId);
        // The replaced stacks are kept apart from the present ones: the row that wants exactly two
        // must read this record, as the live effect has three.
        var records = new EffectTemporaryDataList();
        records.Add(new EffectTemporaryData { OverlayCount = 2, AuthorUid = Hero.Uid });
        F1.OverLayClearBuffDatas.Add(5001, records);
        (F1.LastDispelEffectid, F1.LastDispelEffectType, F1.LastDispelEffectControlType) = (6001, ESkillEffectType.EffFire, EffectControlType.Soft);

        Assert.Equal(expected, Check(kind, parameters, number));
        // With trigger data passed in, the answer comes from that data and not from each fighter.
        // So all three foes match, although only F1 has received the effect. Rows that expect
        // false are left out.
        if (kind.StartsWith("ConLastAdd", StringComparison.Ordinal) && expected)
            Assert.True(Make(kind, parameters, "3").Check(Hero, skill, null, added)); // one answer for all
    }

    /// <summary>
    /// A condition on fighters fails on an empty set even when zero would be enough, whereas
    /// ConNone accepts zero. ConFighterNumContrast compares the teams and so does not depend on the
    /// set.
    /// </summary>
    [Theory]
    [InlineData("ConHPGreaterMaxHP", "0", "0", false)]
    [InlineData("ConNone", "", "0", true)]
    [InlineData("ConFighterNumContrast", "0 0", "", true)]
    public void With_nobody_to_look_at(string kind, string parameters, string number, bool expected)
    {
        // The constructor has put the three foes in, so they have to be removed first.
        skill.lstConditionFighter.Clear();
        Assert.Equal(expected, Check(kind, parameters, number));
    }

    [Theory]
    [InlineData("ConDistance", "5", "[ConDistanceCfg]error params")]
    [InlineData("ConHadEffectID", "1 0", "[ConHadEffectIDCfg]error params")]
    [InlineData("ConLastAddBuffid", "1", "[ConLastAddBuffidCfg]error params")]
    [InlineData("ConNotDoSkill", "", "[ConNotDoSkillCfg]error params")]
    [InlineData("ConHPGreaterMaxHP", "", null)]
    [InlineData("ConAttributeGreaterPercentage", "", null)] // only told to those who log more
    public void Missing_parameters_never_break_a_check(string kind, string parameters, string? line)
    {
        using var log = new LogLines();
        // The result is ignored on purpose: the check only has to return without throwing, and the
        // log is what gets compared.
        Make(kind, parameters, "").Check(Hero, skill, null, null);
        // Exactly one error with the expected text is needed. Where no line is expected, the count
        // of zero ends the condition early, so Contains is not reached with null.
        Assert.Equal(line != null, log.Errors.Count == 1 && log.Errors[0].Contains(line!));
    }

    [Fact]
    public void An_unknown_kind_counts_fighters()
    {
        // A kind that has no class of its own falls back to ConNoneCfg instead of giving null or
        // throwing.
        Assert.IsType<ConNoneCfg>(ConditionKinds.Create(Rows.Of<battle_trigger_condition_cfg>(1, new { Type1 = (EConditionType)500 })));
    }

    private bool Check(string kind, string parameters, string number) => Make(kind, parameters, number).Check(Hero, skill, null, null);

    /// <summary>
    /// Builds the condition the way a config row would: the kind is parsed as an enum name, and
    /// both number columns become arrays.
    /// </summary>
    private static battle_trigger_condition_cfg Make(string kind, string parameters, string number)
    {
        var condition = ConditionKinds.Create(Rows.Of<battle_trigger_condition_cfg>(1, new
        {
            Type1 = Enum.Parse<EConditionType>(kind), Params = Numbers(parameters), TargetNum = Numbers(number),
        }))!;
        // Since unknown kinds fall back to ConNoneCfg, a row could otherwise pass without its own
        // class ever being run.
        Assert.Equal(kind + "Cfg", condition.GetType().Name);
        return condition;
    }

    /// <summary>
    /// Empty text needs its own case: Split would return one empty string, on which long.Parse
    /// throws.
    /// </summary>
    private static long[] Numbers(string text) => text == "" ? [] : Array.ConvertAll(text.Split(' '), long.Parse);
}
