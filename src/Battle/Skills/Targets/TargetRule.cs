using static BattleDef;

/// <summary>How a kind of target looks for its fighters.</summary>
internal enum TargetFamily
{
    Lock,
    Point,
    WholeSide,
    Random,
    Sorted,
    WithEffect,
    WithoutEffect,
    WithAttribute,
    StoredUid,
    Relation,
    TriggerOrder,
    Formation,
    Nothing,
}

/// <summary>Whom a sort puts first. Equal ones follow by distance.</summary>
internal enum TargetOrder
{
    Nearest,
    Farthest,
    Highest,
    Lowest,
    MostMp,
    LeastMp,
    MostAhead,
    LeastAhead,
    HighestRatio,
    HighestRoundedRatio,
    LowestRatio,
    HighestLevel,
    LowestLevel,
}

/// <summary>Which fighters are taken at all, besides those that are listed already.</summary>
internal enum Admission
{
    /// <summary>Who can be seen and selected.</summary>
    Standard,

    /// <summary>Also who can't be selected.</summary>
    Select,

    /// <summary>In whatever state.</summary>
    AnyState,

    /// <summary>Also a side's own fighter.</summary>
    Anybody,
}

/// <summary>One kind of target.</summary>
internal sealed record TargetRule(TargetFamily Family)
{
    public bool IsEnemy { get; init; }

    public TargetOrder Order { get; init; }

    /// <summary>The number to sort by, or where the uid is stored.</summary>
    public EFightProp Prop { get; init; }

    public Admission Admission { get; init; }

    /// <summary>What a tempted caster looks for instead.</summary>
    public ETargetType? Mirror { get; init; }

    /// <summary>Whether a taunter takes one of the places.</summary>
    public bool CountsTaunter { get; init; } = true;

    /// <summary>Whether the listed effects are kinds rather than rows.</summary>
    public bool ByEffectKind { get; init; }

    public Func<Fighter, bool>? Test { get; init; }

    /// <summary>What must equal the step's condition.</summary>
    public Func<FighterData, long>? Attribute { get; init; }
}
