namespace Game.Cameras;

/// <summary>Stands on a view that covers the world: while one is on, the main camera draws nothing.</summary>
public sealed class GraphicDrawObstruction : Component
{
    private static readonly PerWorld<Dictionary<int, GraphicDrawObstruction>> obstructions = new(static () => []);

    private int HashCode;

    /// <summary>The enabled ones, one for each node.</summary>
    public static Dictionary<int, GraphicDrawObstruction> ObstructionDic => obstructions.Value;

    public void Check()
    {
        if (GraphicsManager.Instance != null) GraphicsManager.Instance.StopRender = ObstructionDic.Count > 0;
    }

    protected override void OnCreate() => HashCode = Node.GetHashCode();

    protected override void OnEnable()
    {
        ObstructionDic[HashCode] = this;
        Check();
    }

    protected override void OnDisable()
    {
        ObstructionDic.Remove(HashCode);
        foreach (var other in Node.GetAll<GraphicDrawObstruction>())
            if (other.Running) ObstructionDic[HashCode] = other;
        Check();
    }
}
