/*
 * LoadGraphic asks the template loader for a model, and the answer comes back to
 * OnObjectLoadAccomplish, which shows it, reports that it is missing, or discards it. Deletion
 * waits for that answer: is_deleted is only a mark, and the node goes through CheckDestroy or when
 * the answer arrives.
 */
namespace Game.Scenery.Detail;

/// <summary>Carries one model, which it loads and shows below its node.</summary>
public class CAgent : Component
{
    private const string DisplayName = "DisplayObject";

    private Node? m_goDisplayObject;

    /// <summary>The load has been answered, with or without a model.</summary>
    public bool is_loaded { get; set; }

    /// <summary>It goes as soon as it is loaded.</summary>
    public bool is_deleted { get; set; }
    /// <summary>
    /// Gives a plain null for a node that merely compares equal to null, so that patterns and null
    /// operators work for callers.
    /// </summary>
    public Node? display_object => m_goDisplayObject == null ? null : m_goDisplayObject;
    public Vector3 position { get => Transform.Position; set => Transform.Position = value; }
    public Quaternion rotation { get => Transform.Rotation; set => Transform.Rotation = value; }

    public void LoadGraphic(string graphic_id) => CTemplateLoader.instance.RequestTemplate(graphic_id, OnObjectLoadAccomplish);

    public void OnLoaded() => is_loaded = true;

    /// <summary>True when it has gone.</summary>
    public bool CheckDestroy()
    {
        if (!is_deleted || !is_loaded) return false;
        Node.Destroy();
        return true;
    }

    /// <summary>
    /// With need_instantiate the node is a template, which is cloned and never destroyed here.
    /// Without it the node belongs to this agent, which must destroy it if it is not shown.
    /// </summary>
    public virtual void OnObjectLoadAccomplish(string graphic_id, Node? node, bool need_instantiate)
    {
        // The answer can come after this component has gone; a node handed over for good would
        // then be left behind.
        if (this == null)
        {
            if (node != null && !need_instantiate) node.Destroy();
            return;
        }
        OnLoaded();
        if (node == null) GameConsole.Error($"OnObjectLoadAccomplish() failed. resource \"{graphic_id}\" is not found.");
        else if (is_deleted)
        {
            if (!need_instantiate) node.Destroy();
            Node.Destroy();
        }
        else Show(need_instantiate ? node.Clone(Transform) : node, graphic_id);
    }

    protected virtual void OnDisplayObjectLoadAccomplish(string graphic_id) { }

    protected void Show(Node node, string graphic_id)
    {
        m_goDisplayObject = node;
        node.Name = DisplayName;
        node.Transform.SetParent(Transform, keepWorld: false);
        OnDisplayObjectLoadAccomplish(graphic_id);
    }
}
