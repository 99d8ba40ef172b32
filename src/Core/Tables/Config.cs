namespace TamselCore;

/// <summary>A row of a data table. Its public read-only fields are the table's columns.</summary>
public class Config
{
    public readonly long id;
    public readonly string describe = "";

    private HashSet<string>? assets;

    public Config()
    {
    }

    public Config(long id)
    {
        this.id = id;
    }

    /// <summary>The names of all assets that this row and the rows it refers to need.</summary>
    public HashSet<string> Assets => assets ??= [];

    internal void Refer(Config row)
    {
        if (this is IConfigRef { ConfigRef: { } references })
        {
            references.Add(row);
            references.AddRange((row as IConfigRef)?.ConfigRef ?? []);
        }
        if (row.assets != null) Assets.UnionWith(row.assets);
    }
}
