namespace Game.Script;

/// <summary>Something that scripts find under a name that the author of the template chose.</summary>
[Stored]
public sealed class UINodeData
{
    public EngineObject? NodeTarget;
    public string VariableAlias = "";
    public string NodeDes = "";

    public UINodeData() { }

    public UINodeData(EngineObject? target)
    {
        NodeTarget = target;
        VariableAlias = target.GetName();
    }
}
