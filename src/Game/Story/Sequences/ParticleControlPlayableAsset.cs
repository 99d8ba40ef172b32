namespace Game.Story.Sequences;

/// <summary>Switches a node on for the clip's time, or a template's instance below it, and hands it that time.</summary>
public sealed class ParticleControlPlayableAsset : SequenceClip
{
    private static readonly HashSet<Node> s_CreatedTemplates = [];

    /// <summary>The node's key.</summary>
    public string sourceNode = "";
    public Node? templateNode;
    public bool updateTimeControl = true;
    public bool searchHierarchy = true;
    public bool active = true;
    public AfterClip postPlayback = AfterClip.Revert;

    public override SequenceBehaviour? Create(Director director)
    {
        var node = director.GetReference(sourceNode) switch { Node found => found, Component component => component.Node, _ => null };
        if (templateNode == null) return Control(director, node, null);
        if (!s_CreatedTemplates.Add(templateNode))
        {
            GameConsole.Warning($"{Name} makes an instance of {templateNode.Name} inside that template: no further ones are made", this);
            return null;
        }
        try
        {
            var instance = templateNode.Clone(node != null ? node.Transform : director.Transform);
            // it is seen from its clip on
            if (active) instance.Active = false;
            return Control(director, instance, instance);
        }
        finally
        {
            s_CreatedTemplates.Remove(templateNode);
        }
    }

    private SequenceBehaviour? Control(Director director, Node? node, Node? instance)
    {
        if (node == null) return null;
        if (instance == null && node == director.Node)
        {
            GameConsole.Warning($"{Name} refers to the director that plays it: it does not switch it", this);
            active = false;
        }
        var control = new NodeControl(node, active, postPlayback, updateTimeControl);
        return instance == null ? control : new OwnInstance(control, instance);
    }

    /// <summary>The instance goes with the sequence.</summary>
    private sealed class OwnInstance(NodeControl control, Node instance) : SequenceBehaviour
    {
        public override void OnPlay() => control.OnPlay();
        public override void OnFrame(double time) => control.OnFrame(time);
        public override void OnStop() => control.OnStop();

        public override void OnDestroy()
        {
            control.OnDestroy();
            if (instance != null) instance.Destroy();
        }
    }
}
