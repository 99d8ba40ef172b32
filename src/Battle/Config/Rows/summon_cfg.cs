using static BattleDef;

/// <summary>A summon.</summary>
public sealed partial class summon_cfg : Config
{
    public readonly double DelayTime;
    public readonly EEffectPos ReferencePoint;

    /// <summary>Successive summons take the entries in turn.</summary>
    public readonly double[][] RelativePosition = [];

    /// <summary>Radians.</summary>
    public readonly double RelativeAngle;

    /// <summary>Side (0 is the own) and place in the formation, from 1.</summary>
    public readonly long[] BornPosition = [];

    /// <summary>0 copies the target.</summary>
    public readonly long monsterId;

    /// <summary>The name of the AI's class.</summary>
    public readonly string AI = "";

    public readonly ETeamType camp;
    public readonly ESummonParent SummonParent;
    public readonly ESummonAttr InheritAttr;
    public readonly double InheritAtkPercent;
    public readonly double InheritDefPercent;
    public readonly double InheritBrePercent;
    public readonly double InheritMaxHpPercent;

    /// <summary>999 or more starts with full hit points.</summary>
    public readonly double InheritHpPercent;

    public readonly int InheritLevel;
    public readonly bool InheritEffect;
    public readonly bool BindAttackerDie;
    public readonly EffectLastType[] LastType = [];
    public readonly double[] LastParameter = [];
    public readonly int SummonMax;
    public readonly ESummonReplace SummonReplaceType;
    public readonly string EntranceAni = "";
    public readonly long[] EntranceEffPath = [];
    public readonly string ExitAni = "";
    public readonly long[] ExitEffPath = [];
    public readonly long[] BornSkill = [];
}
