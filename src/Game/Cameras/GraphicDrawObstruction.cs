namespace Game.Cameras;

/// <summary>Stands on a view that covers the world: while one is on, the main camera draws nothing.</summary>
public sealed class GraphicDrawObstruction : Component
{
    private static readonly PerWorld<HashSet<GraphicDrawObstruction>> ObstructionDic = new(static () => []);

    public void Check()
    {
        if (GraphicsManager.Instance != null) GraphicsManager.Instance.StopRender = ObstructionDic.Value.Count > 0;
    }

    protected override void OnEnable()
    {
        ObstructionDic.Value.Add(this);
        Check();
    }

    protected override void OnDisable()
    {
        ObstructionDic.Value.Remove(this);
        Check();
    }
}
