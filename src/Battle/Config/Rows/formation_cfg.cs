/// <summary>A bonus for a team whose cards match.</summary>
public sealed class formation_cfg : Config
{
    /// <summary>1 counts elements, 2 counts God cards.</summary>
    public readonly long type_formation;

    public readonly long type_level;
    public readonly long[] num_elements = [];
    public new readonly long describe;

    /// <summary>Skills that the side gets.</summary>
    public readonly long[] attribute = [];

    public readonly long[] describe_att = [];
    public readonly long[] empty = [];
    public readonly string icon = "";
    public readonly string note = "";
}
