namespace ResourceLoad;

/// <summary>Marks a node that stands for something in the cache.</summary>
public class DebugInfo : Component
{
    public Node? mObj;
}
