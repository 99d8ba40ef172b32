namespace Engine.Assets;

/// <summary>One bundle in the manifest.</summary>
[Stored]
public sealed class BundleRecord
{
    /// <summary>The whole name, with the variant at its end if there is one.</summary>
    public string Name = "";
    public string Variant = "";

    /// <summary>The bundles that its assets refer to directly.</summary>
    public string[] Needs = [];
}
