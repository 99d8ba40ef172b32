/*
 * Turns damage reported in the bearer's LastFinalDefDamage into attack, defence and Bre bonuses.
 * OnBegin fixes how much damage makes one step and starts listening; each report adds to a running
 * total, and whole steps are saved in TempTransData up to a ceiling per property. GiveSaved moves
 * the savings to the fighter and books them in TransData, and OnEnd takes back what is booked
 * there.
 */
using static BattleDef;

public sealed class EffAttributeByHarmCfg : EffectCfg<EffAttributeByHarm>
{
    public readonly EHarmType HarmType;
    public readonly double HarmPercent;

    // Side by side: entry i of each belongs to property i.
    public readonly int[] PropsType;
    public readonly double[] PropsPercent;
    public readonly double[] PropsPercentLimit;

    public EffAttributeByHarmCfg(battle_effect_cfg row) : base(row, 5)
    {
        HarmType = (EHarmType)Whole(0);
        HarmPercent = Plain(1);
        // Two leading parameters, then groups of three: 8 parameters give (8 - 2) / 3 = 2
        // properties, and an incomplete last group is dropped.
        var count = Math.Max(0, ParamCount - 2) / 3;
        PropsType = new int[count];
        PropsPercent = new double[count];
        PropsPercentLimit = new double[count];
        for (var i = 0; i < count; i++)
        {
            PropsType[i] = Whole(2 + (3 * i));
            PropsPercent[i] = Plain(3 + (3 * i));
            PropsPercentLimit[i] = Plain(4 + (3 * i));
        }
    }

    protected override void Fill(EffAttributeByHarm effect)
    {
        effect.HarmType = HarmType;
        effect.HarmPercent = HarmPercent;
        // The arrays are shared with the config and its other effects, so an effect must only read
        // them.
        effect.PropsType = PropsType;
        effect.PropsPercent = PropsPercent;
        effect.PropsPercentLimit = PropsPercentLimit;
    }
}

/// <summary>Damage makes the bearer stronger, step by step; what it has earned is given every ten seconds.</summary>
public sealed class EffAttributeByHarm : BaseEffect
{
    private const double Period = 10;
    private static readonly EFightProp[] Bonuses = [EFightProp.EffAtkPercent, EFightProp.EffDefPercent, EFightProp.EffBreChangePercent];

    public EHarmType HarmType;
    public double HarmPercent;
    public int[]? PropsType;
    public double[]? PropsPercent;
    public double[]? PropsPercentLimit;
    public Fighter? Defense;
    /// <summary>
    /// Indexed by code - 1: what the fighter already has from this effect, and below it what is
    /// earned but not yet given.
    /// </summary>
    private readonly long[] TransData = new long[Bonuses.Length];
    private readonly long[] TempTransData = new long[Bonuses.Length];
    private long TotalDamage;
    private long LastTriggerNum;
    private long SaveTriggerNum;
    private double LastChangeTime;

    public override void OnBegin()
    {
        Defense = Bearer;
        if (Defense == null) return;
        // Damage per step. An unlisted type, or a missing author for the two shares, gives 0,
        // which turns the steps off.
        SaveTriggerNum = HarmType switch
        {
            EHarmType.ConstantNum => (long)HarmPercent,
            EHarmType.Atk => (long)(HarmPercent * FirstOfAuthor(EFightProp.Atk)),
            EHarmType.MaxHp => (long)(HarmPercent * FirstOfAuthor(EFightProp.MaxHp)),
            _ => 0,
        };
        Defense.Hear<PropChange>(ESceneObjectEvent.Prop, OnPropChange);
    }

    public override bool OnUpdate()
    {
        if (!IsLastTime) return false;
        if (Defense != null) GiveSaved(Defense);
        return true;
    }

    public override void OnEnd()
    {
        if (Defense is not { } fighter) return;
        fighter.Unhear<PropChange>(ESceneObjectEvent.Prop, OnPropChange);
        GiveSaved(fighter);
        foreach (var code in PropsType ?? [])
        {
            // Codes outside 1 to 3 have no bonus. The booking is cleared before it is taken back,
            // so a code listed twice is undone once.
            if (code < 1 || code > Bonuses.Length) continue;
            var given = TransData[code - 1];
            TransData[code - 1] = 0;
            fighter.AddProp(Bonuses[code - 1], -given);
        }
        Defense = null;
    }

    private long FirstOfAuthor(EFightProp prop) => Attack?.Data.InitProps[(int)prop] ?? 0;

    private void OnPropChange(PropChange change)
    {
        if (Defense == null || change.Prop != EFightProp.LastFinalDefDamage) return;
        TotalDamage += Defense.Data[EFightProp.LastFinalDefDamage];
        // Also keeps the division below from dividing by zero.
        if (SaveTriggerNum < 1) return;
        var steps = (TotalDamage - LastTriggerNum) / SaveTriggerNum;
        // Moves on by whole steps only, so the rest carries over: with a step of 100 and a total
        // of 250, two steps count and 50 stays for the next hit.
        LastTriggerNum += SaveTriggerNum * steps;
        for (var i = 0; i < PropsType?.Length; i++)
            Save(PropsType[i] - 1, PropsPercent![i] * steps, PropsPercentLimit![i]); // side by side with the codes
    }

    private void Save(int bonus, double share, double limit)
    {
        if (bonus < 0 || bonus >= Bonuses.Length) return;
        // Savings count against the ceiling too: a limit of 0.5 is 5000, so with 4000 given and
        // 800 saved only 200 of a new 500 is added.
        var room = (long)(limit * 10000) - TransData[bonus] - TempTransData[bonus];
        TempTransData[bonus] += Math.Min((long)(share * 10000), room);
    }

    private void GiveSaved(Fighter fighter)
    {
        var now = GetRealTime();
        // LastChangeTime starts at 0, so the first giving waits until the clock reads ten; the
        // period restarts even if nothing was saved.
        if (!BattleUtils.GreaterEqual(now - LastChangeTime, Period)) return;
        LastChangeTime = now;
        for (var i = 0; i < Bonuses.Length; i++)
        {
            var saved = TempTransData[i];
            if (saved == 0) continue;
            TransData[i] += saved;
            TempTransData[i] = 0;
            fighter.AddProp(Bonuses[i], saved);
        }
    }
}
