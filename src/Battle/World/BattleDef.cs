/// <summary>The constants and the vocabulary of the battle.</summary>
public static partial class BattleDef
{
    public const double Millesimal = 0.001;
    public const double Executeamplify = 0.33;
    public const double FloatToLong = 10000.0;
    public const double LongToFloat = 0.0001;
    public const double MoveMin = 0.01;
    public const double PosMin = 0.001;
    public const double Erla2Arc = 0.017453292519943295;
    public const double Arc2Erla = 57.29577951308232;
    public const double MinValue = 9.999999e-11;
    public const long UnDeadRetainHp = 1;

    public static readonly int VERSION = 0;
    public static readonly int FrameRate = 30;

    /// <summary>Seconds of one battle frame: this literal, not 1/30. Recorded battles rely on it.</summary>
    public static readonly double FrameDelta = 0.0333333333;

    public static readonly int MaxPosCount = 9;

    // Developer switches, shared by all battles of the process.
    public static bool DebugLog;
    public static bool GmMode;
    public static long GmAddSp;
    public static long GmAddMp;

    private static long mMaxSp;
    private static long mAveSp;

    /// <summary>The most SP that a side can hold.</summary>
    public static long MaxSp => Cached(ref mMaxSp, DefineCfg.MaxSp);

    public static long AveSp => Cached(ref mAveSp, DefineCfg.AveSp);

    /// <summary>The id that the skill-casting effects carry.</summary>
    public static long SidDoSkillEffect => Define(DefineCfg.SidDoSkillEffect);

    private static long Cached(ref long value, DefineCfg row)
    {
        if (value == 0) value = Define(row);
        return value;
    }

    private static long Define(DefineCfg row) => QVUtils.ToLong(DefineText((long)row));

    /// <summary>The text of a row of the battle's tunables; a missing row is an error.</summary>
    internal static string DefineText(long row) =>
        ConfigManager.Instance.GetConfigFromDic<battle_define_cfg>(row)?.Value
        ?? throw new InvalidDataException($"battle_define_cfg has no row {row}");

    /// <summary>The parts of a row that lists at least so many.</summary>
    internal static string[] DefineParts(long row, int count) =>
        BattleUtils.Need(DefineText(row).Split('#'), count, nameof(battle_define_cfg), row, nameof(battle_define_cfg.Value));
}
