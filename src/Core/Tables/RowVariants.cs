namespace TamselCore;

/// <summary>The built objects of one row, one for each variant asked for.</summary>
internal sealed class RowVariants
{
    private Dictionary<VaryingExtension, Config>? others;

    public Config? Default { get; private set; }

    public IEnumerable<(VaryingExtension Variant, Config Row)> All
    {
        get
        {
            if (Default != null) yield return (VaryingExtension.DefaultEx, Default);
            foreach (var (variant, row) in others ?? []) yield return (variant, row);
        }
    }

    public Config? Find(VaryingExtension variant) =>
        ReferenceEquals(variant, VaryingExtension.DefaultEx) ? Default : others?.GetValueOrDefault(variant);

    public void Add(VaryingExtension variant, Config row)
    {
        if (ReferenceEquals(variant, VaryingExtension.DefaultEx))
        {
            Default = row;
            return;
        }
        (others ??= [])[variant] = row;
    }
}
