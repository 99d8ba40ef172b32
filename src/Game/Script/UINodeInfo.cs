namespace Game.Script;

/// <summary>Something of a template that scripts find under a key.</summary>
[Stored]
public sealed class UINodeInfo
{
    public string KeyName = "";
    public EngineObject? Obj;
    public Node? node;

    public UINodeInfo() { }

    public UINodeInfo(string keyName, EngineObject? obj, Node? node) => (KeyName, Obj, this.node) = (keyName, obj, node);
}
