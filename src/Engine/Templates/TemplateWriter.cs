/*
 * Walks a tree with WriteNode, parts before children, or writes one asset with WriteAsset, through
 * a Utf8JsonWriter that it shares with ValueWriter. ValueWriter gets this object for the
 * references among the fields, and Write turns them into the # and asset: texts that
 * TemplateReader.Read takes apart. Usual values such as layer 0 or scale one are left out, so the
 * reader's new nodes have to begin with them.
 */
using System.Text.Json;

namespace Engine.Templates;

/// <summary>Writes a tree or an asset in the form that authors write.</summary>
internal sealed class TemplateWriter : IReferenceWriter
{
    private readonly IAssetLookup assets;
    private readonly Utf8JsonWriter writer;
    private readonly ValueWriter values;
    private readonly Node? root;

    public TemplateWriter(Utf8JsonWriter writer, Node? root, IAssetLookup assets)
    {
        this.writer = writer;
        this.root = root;
        this.assets = assets;
        values = new(writer, this);
    }

    public void WriteNode(Node node)
    {
        var transform = node.Transform;
        writer.WriteStartObject();
        writer.WriteString("name", node.Name);
        if (!node.Active) writer.WriteBoolean("active", false);
        if (node.Layer != 0) WriteLayer(node.Layer);
        if (node.Tag != "") writer.WriteString("tag", node.Tag);
        WriteVector("at", transform.LocalPosition, Vector3.Zero);
        // Rounds to four decimals, which hides the noise of the conversion to angles: 89.99998 is
        // written as 90, and 0.00002 becomes 0 and is left out.
        WriteVector("turn", Vector3.Round(transform.LocalEuler * 10_000) / 10_000, Vector3.Zero);
        WriteVector("scale", transform.LocalScale, Vector3.One);
        // A plain Transform is complete with the three vectors. One of a subclass has fields as
        // well, which TemplateReader reads into a UiRect.
        if (transform.GetType() != typeof(Transform))
        {
            writer.WritePropertyName("rect");
            values.WriteMembers(transform);
        }
        WriteParts(node);
        WriteChildren(transform);
        writer.WriteEndObject();
    }

    /// <summary>
    /// The type entry is what tells the reader that this is an asset and no node. Write also calls
    /// this, for an asset in place.
    /// </summary>
    public void WriteAsset(EngineObject asset)
    {
        writer.WriteStartObject();
        writer.WriteString("type", StoredTypes.NameOf(asset.GetType()));
        writer.WriteString("name", asset.Name);
        writer.WritePropertyName("fields");
        values.WriteMembers(asset);
        writer.WriteEndObject();
    }

    /// <summary>
    /// Tries the tree first, then the known assets. An object in neither is written out in place if
    /// its class can be named, so two references to it become two objects when read. A component in
    /// an asset is written as the path of its node; the reader picks the component by the member's
    /// type.
    /// </summary>
    public void Write(Utf8JsonWriter _, EngineObject target, Type declared)
    {
        if (root != null && TreePath.Of(root, target, declared) is { } path) writer.WriteStringValue("#" + path);
        else if (assets.PathOf(target is Component part ? part.Node : target) is { } name) writer.WriteStringValue("asset:" + name);
        else if (StoredTypes.CanBeNamed(target.GetType()) && target is not Component) WriteAsset(target);
        else
        {
            GameConsole.Error($"{root?.Name} refers to {Boundary.PathOf(target)}, which is neither in the tree nor an asset", target);
            // A value has to follow to keep the JSON whole; it is read back as a null reference.
            writer.WriteNullValue();
        }
    }

    private void WriteLayer(int layer)
    {
        // The reader takes both forms; the number serves layers without a name.
        if (Layers.Name(layer) is { Length: > 0 } name) writer.WriteString("layer", name);
        else writer.WriteNumber("layer", layer);
    }

    private void WriteVector(string name, Vector3 value, Vector3 usual)
    {
        if (value == usual) return;
        writer.WritePropertyName(name);
        values.WriteNumbers(value.X, value.Y, value.Z);
    }

    private void WriteParts(Node node)
    {
        // Counts on the transform being the first component, which WriteNode has already written.
        if (node.Components.Count == 1) return;
        writer.WriteStartArray("parts");
        foreach (var component in node.Components.Skip(1))
        {
            writer.WriteStartObject();
            writer.WriteString("type", StoredTypes.NameOf(component.GetType()));
            if (!component.Enabled) writer.WriteBoolean("enabled", false);
            writer.WritePropertyName("fields");
            values.WriteMembers(component);
            writer.WriteEndObject();
        }
        writer.WriteEndArray();
    }

    private void WriteChildren(Transform transform)
    {
        if (transform.ChildCount == 0) return;
        writer.WriteStartArray("children");
        // Goes in sibling order, on which the [n] in the paths depends.
        for (var i = 0; i < transform.ChildCount; i++) WriteNode(transform.Child(i).Node);
        writer.WriteEndArray();
    }
}
