/*
 * Follows a battle_effect_cfg row through the two steps that make a live effect:
 * BattleUtils.CreateEffectCfg turns it into a configuration whose class is the kind's name plus
 * Cfg, and Create on that builds the effect. Row prepares the input, Make runs both steps and
 * checks the class names, and Describe writes the resulting fields as text for comparison. Other
 * tests cover rows that yield no configuration, fighter states that prevent an effect, and nested
 * rows. Where errors are counted, LogLines has to be open before the row is converted.
 */
using System.Collections;
using System.Reflection;

namespace Battle.Tests.Configs;

/// <summary>
/// Classes of one xUnit collection do not run in parallel, so TimelineTests, which shares this one,
/// cannot add error lines while a test here counts them.
/// </summary>
[Collection("log")]
public sealed class EffectCfgTests
{
    /// <summary>Parameters in, the effect's own fields out; what is 0, false or missing is left out.</summary>
    [Theory]
    [InlineData("EffAtkChange", "0.15", "AtkPercent=1500")]
    [InlineData("EffAtkChange", "-0.00005", "")]
    [InlineData("EffAllSpeedDecrease", "-0.3", "DecreaseValue=3000")]
    [InlineData("EffBuffDR", "", "Rate=1")]
    [InlineData("EffDispelBuff", "2.5", "DispelCount=3")]
    [InlineData("EffDispelBuff", "2.4", "DispelCount=2")]
    [InlineData("EffDispelControl", "1", "DispelCount=1")]
    [InlineData("EffDispelID", "7 8", "BuffSid=7,8")]
    [InlineData("EffDispelType", "101", "BuffEffectTypeArr=EffDamage")]
    [InlineData("EffDamageAttributeChange", "1.6", "ChangeType=3")]
    [InlineData("EffBuffTimeChange", "1 2.5 1 1001 1002", "ParamType=1 ChangeCount=25000 ChangeType=EffectId effectIds=1001,1002")]
    [InlineData("EffBuffTimeChange", "0 0.2 2 101 303", "ChangePercent=2000 ChangeType=EffectType effectTypes=EffDamage,EffBleed")]
    [InlineData("EffBuffTimeChange", "0 0.2 4 7", "ChangePercent=2000 ChangeType=4")]
    [InlineData("EffBuffLifeChange", "3 3 0 2", "ChangeTime=3 ChangeType=SubtractAddControl transTypes=Subtract,Force_Soft")]
    [InlineData("EffAttributeByHarm", "1 0.5 5 0.1 0.2 6 0.3 0.4 9", "HarmType=MaxHp HarmPercent=0.5 PropsType=5,6 PropsPercent=0.1,0.3 PropsPercentLimit=0.2,0.4")]
    [InlineData("EffAttributeByHpChange", "0.5 5 0.1", "HpPercent=0.5 PropsType=5 PropsPercent=0.1")]
    [InlineData("EffBuffTypeDR", "0.5 2 3", "ImmuneState=2,3 Rate=0.5")]
    [InlineData("EffCdChange", "0.5 0 1.5 2.4", "ChangePercent=0.5 setSkillPos=Skill1")]
    [InlineData("EffCdNumChange", "0.5 1 11 12", "ChangeNum=0.5 SelectType=1 setSkillId=11,12")]
    [InlineData("EffChangeCount", "2 1", "ChangeNum=2 IsOverLimit=True")]
    [InlineData("EffChangeState", "1 0 0.1 5 0.2 6", "IsChangeHp=1 SelfHpLowerLimitPercent=0.1 SelfMpLowerLimit=5 TargetHpLowerLimitPercent=0.2 TargetMpLowerLimit=6")]
    [InlineData("EffCharge", "3 0.5", "MoveDistance=3 MoveTime=0.5")]
    [InlineData("EffChargeTarget", "1 1 3 0.5", "MoveDistance=3 TouchType=1 MoveTime=0.5")]
    [InlineData("EffChargeTarget", "1 2 3 6", "MoveDistance=3 TouchType=1 MoveSpeed=6")]
    [InlineData("EffChargeMissle", "1.0000001 4 77", "MissleId=77 MoveSpeed=4")]
    [InlineData("EffChargePoint", "5 0.3 2", "rid=5 MoveTime=0.3 RecordPointType=Attacker")]
    [InlineData("EffCatchFly", "1 2 3 4", "UpTime=2 StableTime=3 DownTime=4 FlyHeight=1")]
    [InlineData("EffCopyAttribute", "0.1 0.2 0.3 0.4", "CopyHpPercent=0.1 CopyAtkPercent=0.2 CopyDefPercent=0.3 CopyBrePercent=0.4")]
    [InlineData("EffCopyHeal", "0.5 2", "CopyPercent=0.5 CopyType=HealDefender")]
    [InlineData("EffDmgToHeal", "0.5 0.2 1", "EffHpPercent=0.5 LimitPercent=0.2 HandleType=1")]
    [InlineData("EffChaseTarget", "4", "SpeedPerSecond=4")]
    [InlineData("EffHitChange", "1.23456", "HitRate=12346")]
    [InlineData("EffDrag", "1 0.50004", "MoveTime=0.5 TouchType=1")]
    [InlineData("EffFlightStatus", "1.0005 2", "fly=True downTime=2")]
    [InlineData("EffFlightStatus", "1.001 2", "downTime=2")]
    [InlineData("EffDoSkillid", "1.9 1001 1002", "IsInfluenceCD=True Skillids=1001,1002")]
    [InlineData("EffFinalDRChange", "0.1 2 3.6 2.5", "DRChange=1000 setSkillPos=Skill1,Skill3,Skill2")]
    [InlineData("EffIgniteDot", "1 5 0", "IgniteCount=1 IgniteType=All")]
    [InlineData("EffImmuneDispel", "2 0 1", "dispelType=SubtractAddControl transTypes=Subtract,Add")]
    [InlineData("EffReboundBuff", "0.3 1 401", "reboundType=EffectType effectTypes=EffAtkChange Rate=0.3")]
    [InlineData("EffReplaceBuff", "0.5 1 2", "transTypes=Subtract,Add,Force_Soft Rate=0.5")]
    [InlineData("EffMpChange", "1 30.7", "ParamType=1 MpChangeValue=30")]
    [InlineData("EffMpChange", "2 0.3", "ParamType=2 MpChangePercent=0.3")]
    [InlineData("EffSpChange", "-2.5", "SpChangeValue=-2")]
    [InlineData("EffLockHp", "", "LockHpPercent=1")]
    [InlineData("EffSaveHeal", "1 2 3 0.5 3", "SaveDamageType=In AfterMaxDoType=1 ParamType=ConstantNum Percent=0.5")]
    [InlineData("EffSaveHpChange", "1 2 0 3 50 3 10", "SaveType=2 AfterMaxDoType=1 ParamType=ConstantNum Percent=50 SaveTriggerType=ConstantNum SaveTriggerPercent=10")]
    [InlineData("EffStealAttribute", "0 0.1 1 0 0 1", "Percent=0.1 LimitPercent=1 PropsType=1 LimitValue=0 LimitReserveValue=0 CurReserveValue=0")]
    [InlineData("EffSkillTriggerUp", "1001 0.1 1002 0.2", "skillIdArr=1001,1002 propAddArr=0.1,0.2")]
    [InlineData("EffOverHealTurnGuard", "0.5 3", "TransPercent=0.5 TransTime=3")]
    [InlineData("EffNumDRChange", "1 2", "")]
    public void Parameters_reach_the_effect(string kind, string numbers, string fields)
    {
        using var log = new LogLines();
        // Rounding differs by field: 0.15 becomes 1500 and 1.23456 becomes 12346 ten-thousandths,
        // -0.00005 vanishes as 0, a DispelCount of 2.5 becomes 3, but 30.7 magic is cut to 30. A
        // parameter can also choose the field for a later one: the second of EffChargeTarget makes
        // 0.5 a MoveTime when it is 1, and 6 a MoveSpeed when it is 2.
        Assert.Equal(fields, Describe(Make(kind, numbers)!));
        // An incomplete last group can be dropped without an error: the lone 9 ending the
        // EffAttributeByHarm numbers leaves two full groups of three. EffBuffDR and EffLockHp
        // accept no parameters and fall back to 1.
        Assert.Empty(log.Errors);
    }

    [Theory]
    [InlineData("EffAtkChange", "")]
    [InlineData("EffDamage", "")]
    [InlineData("EffBuffTimeChange", "0 0.2 1")]
    [InlineData("EffChargeTarget", "1 1")]
    [InlineData("EffChangeCount", "2")]
    [InlineData("EffCopyAttribute", "0.1 0.2 0.3")]
    [InlineData("EffCdChange", "")]
    [InlineData("EffAttributeByHarm", "1 0.5 5 0.1")]
    [InlineData("EffGuard", "")]
    [InlineData("EffSkillTriggerUp", "1001 0.1 5")]
    public void Too_few_parameters_are_one_line_and_read_as_nothing(string kind, string numbers)
    {
        using var log = new LogLines();
        // A short list still gives an effect, with its described fields empty. EffSkillTriggerUp
        // takes pairs, so 1001 0.1 5 is refused whole rather than cut back to its first pair.
        Assert.Equal("", Describe(Make(kind, numbers)!));
        Assert.Contains($"[{kind}Cfg]Params err length.", Assert.Single(log.Errors));
    }

    [Fact]
    public void Every_kind_but_one_makes_an_effect_of_its_class()
    {
        var hero = new Arena(1, 1).Hero;
        // EffSpeedPercent has no Cfg class, so Make would be left with null and fail. Passing one
        // hero spares Make a new arena for each kind.
        foreach (var kind in Enum.GetValues<ESkillEffectType>().Where(kind => EffectKinds.IsKnown(kind) && kind != ESkillEffectType.EffSpeedPercent))
            Assert.NotNull(Make(kind.ToString(), "1 1 1 1 1 1 1 1", hero));
    }

    [Theory]
    [InlineData("EffAdsorbByTime", EFightState.HoldEX)]
    [InlineData("EffCharge", EFightState.Hold)]
    [InlineData("EffBlowFly", EFightState.CatchFlight)]
    [InlineData("EffAtkDown", EFightState.Disappear)]
    public void Some_states_rule_a_kind_out(string kind, EFightState state)
    {
        var arena = new Arena(1, 1);
        Assert.NotNull(Make(kind, "1 2 3 4", arena.Hero));
        // The same hero and numbers gave an effect just before, so the null that follows must come
        // from the added state.
        arena.Hero.AddState(state);
        Assert.Null(Make(kind, "1 2 3 4", arena.Hero));
    }

    [Fact]
    public void Damage_knows_its_switches()
    {
        // Two named switches and the bare number 9: the first two must come through, and 9 must
        // set neither IsMustCrit nor IsNoDamageUp.
        var row = Row("EffDamage", "0.7", new { IsFixedDamage = new[] { DamageFixedType.NoCrit, DamageFixedType.MustHit, (DamageFixedType)9 } });
        battle_effect_cfg? made = null;
        BattleUtils.CreateEffectCfg(ref made, row);
        var damage = (EffDamage)made!.Create(new Arena(1, 1).Hero, 5, null, null)!;
        Assert.Equal((0.7, true, true, false, false), (damage.SkillDmgR, damage.IsNoCrit, damage.IsMustHit, damage.IsMustCrit, damage.IsNoDamageUp));
        Assert.Equal(5, damage.AuthorUid);
    }

    [Theory]
    [InlineData(101, 0, null)]
    [InlineData(0, 0, "EffNoneCfg")]
    [InlineData(2, 5, "EffNoneCfg")]
    [InlineData(102, 5, "EffNoneCfg")]
    [InlineData(244, 5, "EffNoneCfg")]
    [InlineData(515, 5, "EffNoneCfg")]
    public void Rows_without_a_kind_or_an_id(uint kind, long id, string? expected)
    {
        // The slot starts filled, so a null proves it was emptied. That happens for 101, which is
        // EffDamage, with id 0; kind 0 with the same id gives EffNoneCfg, so a missing kind
        // outweighs a missing id.
        battle_effect_cfg? made = new();
        BattleUtils.CreateEffectCfg(ref made, Rows.Of<battle_effect_cfg>(id, new { EffectType = (ESkillEffectType)kind }));
        Assert.Equal(expected, made?.GetType().Name);
    }

    [Fact]
    public void A_kind_without_a_class_leaves_the_slot()
    {
        using var log = new LogLines();
        battle_effect_cfg slot = new();
        var made = slot;
        BattleUtils.CreateEffectCfg(ref made, Row("EffSpeedPercent", ""));
        // An id of 0 empties the slot, but a missing class keeps the very object that was there.
        Assert.Same(slot, made);
        Assert.Contains("[BattleUtils]SetTrigger unknown effect cfg. name:EffSpeedPercentCfg", Assert.Single(log.Errors));
    }

    [Fact]
    public void Children_become_configurations_group_by_group()
    {
        // The second child has id 0 and becomes null without closing the gap, so positions inside
        // a group hold; the empty second group still counts towards the length of 2.
        battle_effect_cfg?[][] children = [[Row("EffAtkChange", "1"), Rows.Of<battle_effect_cfg>(0, new { EffectType = ESkillEffectType.EffDamage })], []];
        battle_effect_cfg? made = null;
        BattleUtils.CreateEffectCfg(ref made, Row("EffDamage", "1", new { Effects = children }));
        Assert.IsType<EffAtkChangeCfg>(made!.ExtEffects![0][0]);
        Assert.Null(made.ExtEffects[0][1]);
        Assert.Equal(2, made.ExtEffects.Length);
    }

    /// <summary>
    /// Id 5 matters, as an effect row with id 0 yields no configuration. EffectType and Params are
    /// set last and so win over the same columns in more.
    /// </summary>
    private static battle_effect_cfg Row(string kind, string numbers, object? more = null)
    {
        var row = Rows.Of<battle_effect_cfg>(5, more);
        // Splitting an empty text gives one empty piece, not none, so the case without parameters
        // is handled apart.
        var parsed = numbers == "" ? [] : Array.ConvertAll(numbers.Split(' '), QVUtils.ToDouble);
        typeof(battle_effect_cfg).GetField("EffectType")!.SetValue(row, Enum.Parse<ESkillEffectType>(kind));
        typeof(battle_effect_cfg).GetField("Params")!.SetValue(row, parsed);
        return row;
    }

    private static BaseEffect? Make(string kind, string numbers, Fighter? target = null)
    {
        battle_effect_cfg? made = null;
        BattleUtils.CreateEffectCfg(ref made, Row(kind, numbers));
        Assert.Equal(kind + "Cfg", made!.GetType().Name);
        var effect = made.Create(target ?? new Arena(1, 1).Hero, 1, null, null);
        // Null passes here because a fighter's state may rule a kind out; callers that need an
        // effect check for it themselves.
        Assert.True(effect == null || effect.GetType().Name == kind);
        return effect;
    }

    private static string Describe(BaseEffect effect)
    {
        // Leaves out fields declared by BaseEffect and BaseDamageEffect. The expected texts rely
        // on the order GetFields returns, not on that of the parameters: 1.0000001 4 77 for
        // EffChargeMissle is written MissleId=77 MoveSpeed=4.
        var fields = effect.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => field.DeclaringType!.IsSubclassOf(typeof(BaseEffect)) && field.DeclaringType != typeof(BaseDamageEffect));
        return string.Join(' ', fields.Select(field => (field.Name, Text: TextOf(field.GetValue(effect)))).Where(field => field.Text != "")
            .Select(field => field.Name + "=" + field.Text));
    }

    /// <summary>
    /// Zeros are matched by type, since a boxed 0L does not match 0; an enum matches none of them
    /// and is converted first. An empty list also ends as empty text, but a 0 within a list is
    /// kept. Invariant keeps the decimal point in any culture.
    /// </summary>
    private static string TextOf(object? value) => value switch
    {
        null or false or 0 or 0L or 0u or 0.0 => "",
        IEnumerable list and not string => string.Join(',', list.Cast<object>()),
        Enum option => Convert.ToInt64(option) == 0 ? "" : option.ToString(),
        _ => FormattableString.Invariant($"{value}"),
    };
}
