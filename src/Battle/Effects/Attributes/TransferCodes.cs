using static BattleDef;

/// <summary>The attributes that effects move from one fighter to another, by the codes of the table: 1 to 9 a number, 10 and 11 speeds.</summary>
internal static class TransferCodes
{
    private const int Speeds = 10;
    private const int AllSpeeds = 11;

    private static readonly (EFightProp Base, EFightProp Bonus)[] Numbers =
    [
        (EFightProp.Atk, EFightProp.EffAtkPercent),
        (EFightProp.Def, EFightProp.EffDefPercent),
        (EFightProp.Bre, EFightProp.EffBreChangePercent),
        (EFightProp.HitRate, EFightProp.EffHitRate),
        (EFightProp.CriRate, EFightProp.EffCriRate),
        (EFightProp.AvdRate, EFightProp.EffAvdRate),
        (EFightProp.CriRRate, EFightProp.EffCriDrRate),
        (EFightProp.CriDmg, EFightProp.EffCriDmgChangePercent),
        (EFightProp.CriDmgR, EFightProp.EffCriDmgRChangePercent),
    ];

    /// <summary>The number behind a code; none for the speeds.</summary>
    public static EFightProp? BaseOf(int code) => code >= 1 && code <= Numbers.Length ? Numbers[code - 1].Base : null;

    /// <summary>The entries of the correction arrays that a code fills, from the first to before the last.</summary>
    public static (int First, int End) EntriesOf(int code) => code switch
    {
        >= 1 and < Speeds => (code - 1, code),
        Speeds => ((int)EFightTransProp.fEventFrameAccPercent, (int)EFightTransProp.fCdSkillPercent),
        AllSpeeds => ((int)EFightTransProp.fEventFrameAccPercent, (int)EFightTransProp.MaxCount),
        _ => (0, 0),
    };

    /// <summary>A share of what the fighter has there; none of a fighter without a mind for the speeds.</summary>
    public static long? Measure(Fighter source, int entry, double percent, int stacks)
    {
        if (entry >= Numbers.Length)
            return source.AI is { } ai ? (long)Math.Floor((SpeedOf(ai, entry) * 10000 * percent * stacks) + 0.5) : null;
        var (number, bonusProp) = Numbers[entry];
        var turned = source.Data.GetTurnNowProp(number);
        var bonus = source.Data[bonusProp];
        return entry <= (int)EFightTransProp.Bre
            ? (long)Math.Max(0, percent * (((bonus * LongToFloat) + 1) * turned) * stacks)
            : (long)(percent * (turned + bonus) * stacks);
    }

    /// <summary>After an entry has changed: speeds follow only when they are computed again.</summary>
    public static void Refresh(Fighter fighter, int entry)
    {
        switch ((EFightTransProp)entry)
        {
            case EFightTransProp.fCdSkillPercent: fighter.RefreshCdSkillPercent(); break;
            case EFightTransProp.fCdPublicPercent: fighter.RefreshCdPublicPercent(); break;
            case EFightTransProp.fEventFrameAccPercent: fighter.RefreshEventFrameAccPercent(); break;
        }
    }

    /// <summary>Whether a change of the number changes what is moved.</summary>
    public static bool IsSource(EFightProp prop) => prop is (>= EFightProp.Atk and <= EFightProp.CriDmgR)
        or EFightProp.EffAtkPercent or (>= EFightProp.EffHitRate and <= EFightProp.EffDefPercent)
        or (>= EFightProp.EffCriDmgChangePercent and <= EFightProp.EffBreChangePercent)
        or EFightProp.EffPublicSpeedPercent or EFightProp.EffSkillSpeedPercent or EFightProp.EffEventSpeedPercent;

    private static double SpeedOf(FighterAI ai, int entry) => (EFightTransProp)entry switch
    {
        EFightTransProp.fEventFrameAccPercent => ai.fEventFrameAccPercent,
        EFightTransProp.fCdPublicPercent => ai.fCdPublicPercent,
        _ => ai.fCdSkillPercent,
    };
}
