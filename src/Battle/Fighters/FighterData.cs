using static BattleDef;

/// <summary>
/// The numbers behind a fighter, its skills and the rows it was made from. Rates and modifiers are in ten-thousandths.
/// Writing here changes a number and nothing else; <see cref="Fighter.SetProp(EFightProp, long, object[], Fighter, bool, SkillData, bool, long, bool, bool, bool)"/>
/// is for everything that others must hear of.
/// </summary>
public sealed partial class FighterData : IObjectPool
{
    public readonly long[] InitProps = new long[(int)EFightProp.MaxCount];
    public readonly long[] NowProps = new long[(int)EFightProp.MaxCount];
    public readonly long[] TransIncreaseProps = new long[(int)EFightTransProp.MaxCount];
    public readonly long[] TransDecreaseProps = new long[(int)EFightTransProp.MaxCount];
    public readonly long[] TurnIncreaseProps = new long[(int)EFightTurnProp.MaxCount];
    public readonly long[] TurnDecreaseProps = new long[(int)EFightTurnProp.MaxCount];

    // Filled and read by the effects that record points and attributes and change how long others last.
    public readonly Dictionary<long, QVVector3d> SkillRecordPosint = [];
    public readonly Dictionary<int, long> RecordAttributeFighter = [];
    public readonly Dictionary<long, long> BuffTimeChangeEffectIdList = [];
    public readonly Dictionary<long, long> BuffTimeChangeEffectIdPercentList = [];
    public readonly Dictionary<int, long> BuffTimeChangeEffectTypeList = [];
    public readonly Dictionary<int, long> BuffTimeChangeEffectTypePercentList = [];
    public readonly Dictionary<int, long> BuffTimeChangeSubtractList = [];
    public readonly Dictionary<int, long> BuffTimeChangeSubtractPercentList = [];

    private readonly Dictionary<EFightProp, ReductionStacks> reductions = [];

    public ushort Lv;

    /// <summary>The level is that of a player's card.</summary>
    public bool IsPlayerLv;

    public uint mStar;

    public FighterData(long bindUid, Fighter f)
    {
        BindUid = bindUid;
        BindTarget = f;
    }

    public long BindUid { get; set; }

    /// <summary>The owner; none once the store has been disposed.</summary>
    public Fighter? BindTarget { get; private set; }

    /// <summary>The effective value. Setting it writes the raw one.</summary>
    public long this[EFightProp prop]
    {
        get => prop switch
        {
            EFightProp.Atk => Effective(EFightProp.Atk, EFightProp.EffAtkPercent, EFightTransProp.Atk),
            EFightProp.Def => Effective(EFightProp.Def, EFightProp.EffDefPercent, EFightTransProp.Def),
            EFightProp.Bre => Effective(EFightProp.Bre, EFightProp.EffBreChangePercent, EFightTransProp.Bre),
            EFightProp.HitRate => EffectiveRate(EFightProp.HitRate, EFightProp.EffHitRate, EFightTransProp.HitRate),
            EFightProp.AvdRate => EffectiveRate(EFightProp.AvdRate, EFightProp.EffAvdRate, EFightTransProp.AvdRate),
            EFightProp.CriRate => EffectiveRate(EFightProp.CriRate, EFightProp.EffCriRate, EFightTransProp.CriRate),
            EFightProp.CriRRate => EffectiveRate(EFightProp.CriRRate, EFightProp.EffCriDrRate, EFightTransProp.CriRRate),
            EFightProp.CriDmg => EffectiveRate(EFightProp.CriDmg, EFightProp.EffCriDmgChangePercent, EFightTransProp.CriDmg),
            EFightProp.CriDmgR => EffectiveRate(EFightProp.CriDmgR, EFightProp.EffCriDmgRChangePercent, EFightTransProp.CriDmgR),
            _ => NowProps[(int)prop],
        };
        set => NowProps[(int)prop] = value;
    }

    public long this[int slot]
    {
        get => this[(EFightProp)slot];
        set => NowProps[slot] = value;
    }

    /// <summary>Who takes how much off one kind of damage.</summary>
    public ReductionStacks ReductionsOf(EFightProp prop)
    {
        if (!reductions.TryGetValue(prop, out var stacks)) reductions[prop] = stacks = new ReductionStacks();
        return stacks;
    }

    public long GetOriginNowProp(EFightProp PropType) => NowProps[(int)PropType];

    /// <summary>The raw value after attributes have been turned into each other.</summary>
    public long GetTurnNowProp(EFightProp PropType) => PropType switch
    {
        EFightProp.Atk => Turned(PropType, EFightTurnProp.Atk),
        EFightProp.Def => Turned(PropType, EFightTurnProp.Def),
        EFightProp.Bre => Turned(PropType, EFightTurnProp.Bre),
        _ => NowProps[(int)PropType],
    };

    /// <summary>A new array of all effective values.</summary>
    public long[] GetNowProp()
    {
        var props = new long[(int)EFightProp.MaxCount];
        CopyNowPropTo(props, props.Length);
        return props;
    }

    public void CopyNowPropTo(long[] desary, int length)
    {
        var count = Math.Min(length, NowProps.Length);
        for (var i = 0; i < count; i++) desary[i] = this[(EFightProp)i];
    }

    /// <summary>Stores are made with their fighter, never taken from the pool.</summary>
    public void OnAwake()
    {
    }

    public void Dispose()
    {
    }

    public void Dispose(BattleScene? Scene)
    {
        mSid = Lv = 0;
        mStar = 0;
        BindUid = 0;
        foreach (var props in (long[][])[InitProps, NowProps, TransIncreaseProps, TransDecreaseProps, TurnIncreaseProps, TurnDecreaseProps])
            Array.Clear(props);
        Cfg = null;
        BaseCfg = null;
        DisposeSkills(Scene);
        SkillRecordPosint.Clear();
        RecordAttributeFighter.Clear();
        BuffTimeChangeEffectIdList.Clear();
        BuffTimeChangeEffectIdPercentList.Clear();
        BuffTimeChangeEffectTypeList.Clear();
        BuffTimeChangeEffectTypePercentList.Clear();
        BuffTimeChangeSubtractList.Clear();
        BuffTimeChangeSubtractPercentList.Clear();
        reductions.Clear();
        BindTarget = null;
    }

    public void WriteState(StateWriter writer)
    {
        for (var i = 0; i < NowProps.Length; i++)
        {
            if (NowProps[i] == 0) continue;
            writer.Begin("prop", i);
            writer.Write("now", NowProps[i]);
            writer.End();
        }
        writer.Write("given", TransIncreaseProps);
        writer.Write("taken", TransDecreaseProps);
        writer.Write("turned to", TurnIncreaseProps);
        writer.Write("turned from", TurnDecreaseProps);
        foreach (var (prop, stacks) in reductions)
        {
            if (stacks.IsEmpty) continue;
            writer.Begin("reduction", (long)prop);
            stacks.WriteState(writer);
            writer.End();
        }
        WriteSkills(writer);
    }

    private long Effective(EFightProp prop, EFightProp percent, EFightTransProp transfer)
    {
        var value = Math.Max(0, (((NowProps[(int)percent] * LongToFloat) + 1) * GetTurnNowProp(prop))
            + TransIncreaseProps[(int)transfer] - TransDecreaseProps[(int)transfer]);
        return Math.Max(0, (long)BattleScene.Fixed(value));
    }

    private long EffectiveRate(EFightProp prop, EFightProp change, EFightTransProp transfer) =>
        NowProps[(int)prop] + NowProps[(int)change] + TransIncreaseProps[(int)transfer] - TransDecreaseProps[(int)transfer];

    private long Turned(EFightProp prop, EFightTurnProp turn) =>
        Math.Max(0, TurnIncreaseProps[(int)turn] + NowProps[(int)prop] - TurnDecreaseProps[(int)turn]);
}
