namespace Game.Scenery.Lights;

/// <summary>Drives the light manager, after everything has moved.</summary>
[RunOrder(RunOrder.Lights)]
public sealed class CustomLightSupports : Component
{
    private static readonly PerWorld<Node?> main = new();

    /// <summary>Step with the fixed steps instead of the frames.</summary>
    public bool UseFixedUpdate;

    /// <summary>The node that the manager made for this. Any other one goes by itself.</summary>
    public static Node? Main
    {
        get => main.Value;
        set => main.Value = value;
    }

    protected override void OnLateUpdate()
    {
        if (!UseFixedUpdate) Step();
    }

    protected override void OnFixedStep()
    {
        if (UseFixedUpdate) Step();
    }

    private void Step()
    {
        if (Main != Node) Node.Dispose();
        else if (CustomLightManager.isExist) CustomLightManager.Instance.Update();
    }
}
