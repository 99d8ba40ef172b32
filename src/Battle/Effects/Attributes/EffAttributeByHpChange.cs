/*
 * Keeps a set of bonuses in proportion to the bearer's hit points and the stack count. OnBegin
 * starts listening; a change of Hp, MaxHp or stacks leads to GiveAnew, which takes back what the
 * list given records and adds freshly computed amounts. OnEnd stops listening and empties that
 * list.
 */
using static BattleDef;

public sealed class EffAttributeByHpChangeCfg : EffectCfg<EffAttributeByHpChange>
{
    public readonly double HpPercent;
    public readonly int[] PropsType;
    public readonly double[] PropsPercent;

    public EffAttributeByHpChangeCfg(battle_effect_cfg row) : base(row, 3)
    {
        HpPercent = Plain(0);
        // One leading parameter, then pairs: 5 parameters give two properties, and an odd one left
        // over is ignored.
        var count = Math.Max(0, ParamCount - 1) / 2;
        PropsType = new int[count];
        PropsPercent = new double[count];
        for (var i = 0; i < count; i++)
        {
            PropsType[i] = Whole(1 + (2 * i));
            PropsPercent[i] = Plain(2 + (2 * i));
        }
    }

    protected override void Fill(EffAttributeByHpChange effect)
    {
        effect.HpPercent = HpPercent;
        effect.PropsType = PropsType;
        effect.PropsPercent = PropsPercent;
    }
}

/// <summary>The bearer's bonuses follow its hit points, or with a negative step what it has lost of them.</summary>
public sealed class EffAttributeByHpChange : BaseEffect
{
    /// <summary>
    /// Code 10 changes event and public speed, code 11 skill speed as well.
    /// </summary>
    private const int Speeds = 10;
    private const int AllSpeeds = 11;

    // By the code, from 1.
    private static readonly EFightProp[] Bonuses =
    [
        EFightProp.EffAtkPercent, EFightProp.EffDefPercent, EFightProp.EffBreChangePercent, EFightProp.EffHitRate, EFightProp.EffCriRate,
        EFightProp.EffAvdRate, EFightProp.EffCriDrRate, EFightProp.EffCriDmgChangePercent, EFightProp.EffCriDmgRChangePercent,
    ];
    /// <summary>
    /// The order matters: code 10 takes the first two entries and code 11 all three, and Slower
    /// must list its counterparts in the same order.
    /// </summary>
    private static readonly EFightProp[] Faster = [EFightProp.EffEventSpeedPercent, EFightProp.EffPublicSpeedPercent, EFightProp.EffSkillSpeedPercent];
    private static readonly EFightProp[] Slower =
        [EFightProp.EffEventSpeedDecreasePercent, EFightProp.EffPublicSpeedDecreasePercent, EFightProp.EffSkillSpeedDecreasePercent];

    public double HpPercent;
    public int[]? PropsType;
    public double[]? PropsPercent;
    public Fighter? Defense;
    /// <summary>
    /// Holds the exact amounts added, since hit points will have changed by the time they are taken
    /// back.
    /// </summary>
    private readonly List<(EFightProp Prop, long Amount)> given = [];
    /// <summary>
    /// Numbers the latest recalculation; a loop still running under an older number stops.
    /// </summary>
    private int round;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense is not { } fighter) return;
        fighter.Hear<PropChange>(ESceneObjectEvent.Prop, OnPropChange);
        GiveAnew(fighter);
    }

    public override void OnOverlayUpdate()
    {
        if (Defense != null && OverlayCount != PrevOverlayCount) GiveAnew(Defense);
    }

    public override void OnEnd()
    {
        if (Defense is not { } fighter) return;
        fighter.Unhear<PropChange>(ESceneObjectEvent.Prop, OnPropChange);
        Defense = null;
        // Stops a GiveAnew that is still running further up the call stack from adding bonuses
        // after the end.
        round++;
        TakeBack(fighter);
    }

    private void OnPropChange(PropChange change)
    {
        // None of the bonuses is Hp or MaxHp, so giving them does not by itself lead back here.
        if (Defense != null && change.Prop is EFightProp.Hp or EFightProp.MaxHp) GiveAnew(Defense);
    }

    /// <summary>Who hears of a bonus may change hit points; then the later round counts.</summary>
    private void GiveAnew(Fighter fighter)
    {
        var round = ++this.round;
        TakeBack(fighter);
        for (var i = 0; i < PropsType?.Length && round == this.round; i++)
        {
            var value = BonusOf(fighter.Data, PropsPercent![i]); // side by side with the codes
            var code = PropsType[i];
            if (code >= 1 && code <= Bonuses.Length) Give(fighter, Bonuses[code - 1], value);
            // The count is 10 - 10 + 2 = 2 or 11 - 10 + 2 = 3 entries. A negative value goes to
            // the decrease properties as a positive size.
            for (var k = 0; code is Speeds or AllSpeeds && k < code - Speeds + 2 && round == this.round; k++)
                Give(fighter, value >= 1 ? Faster[k] : Slower[k], Math.Abs(value));
        }
    }

    private long BonusOf(FighterData numbers, double share)
    {
        var (hp, maxHp) = (numbers[EFightProp.Hp], numbers[EFightProp.MaxHp]);
        // Both are divisors below, so zero means no bonus.
        if (maxHp == 0 || BattleUtils.EqualDouble(HpPercent, 0)) return 0;
        var part = BattleUtils.Greater(HpPercent, 0) ? hp : maxHp - hp;
        // Proportional, not in whole steps: with HpPercent -0.25, 500 of 1000 hit points lost, a
        // share of 0.05 and two stacks, 0.5 / 0.25 * 0.05 * 2 * 10000 = 2000.
        return (long)((double)part / maxHp / Math.Abs(HpPercent) * share * OverlayCount * 10000);
    }

    private void Give(Fighter fighter, EFightProp prop, long amount)
    {
        // Recorded first, so that a recalculation set off by AddProp finds this amount and takes
        // it back.
        given.Add((prop, amount));
        fighter.AddProp(prop, amount);
    }

    private void TakeBack(Fighter fighter)
    {
        while (given.Count > 0)
        {
            var (prop, amount) = given[0];
            // Removed before AddProp, so that a nested call cannot take the same amount back
            // twice.
            given.RemoveAt(0);
            fighter.AddProp(prop, -amount);
        }
    }
}
