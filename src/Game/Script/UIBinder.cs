namespace Game.Script;

/// <summary>Names parts of a template for the scripts.</summary>
public sealed class UIBinder : Component
{
    public List<UINodeData> UINodeDatas = [];
    /// <summary>For the authors of templates.</summary>
    public int BindCodeTypeIndex;
}
