namespace TamselCore;

/// <summary>One table of the store: its raw rows as they were imported, and the rows built so far.</summary>
internal sealed class ConfigTable
{
    public Dictionary<long, RowVariants> Built { get; } = [];

    public Dictionary<long, FileLineInfo>? TextRows { get; set; }

    public Dictionary<long, BinaryLineInfo>? BinaryRows { get; set; }

    public void Add(long id, VaryingExtension variant, Config row)
    {
        if (!Built.TryGetValue(id, out var variants)) Built.Add(id, variants = new RowVariants());
        variants.Add(variant, row);
    }
}
