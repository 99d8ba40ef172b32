namespace Engine.UI.Graphics;

/// <summary>Shows what lies below it only where the node's graphic has colour.</summary>
public class Mask : UiComponent, IRaycastFilter
{
    internal const byte MostLevels = 8;

    private static Material? material;
    private bool showGraphic = true;

    [Stored]
    public bool ShowGraphic
    {
        get => showGraphic;
        set
        {
            if (showGraphic == value) return;
            showGraphic = value;
            if (IsSwitchedOn) Canvas.OrderChanged(Transform);
        }
    }

    internal static Material Material => material == null ? material = new(Shader.Find("UI/Mask")!) : material;

    public virtual bool IsRaycastLocationValid(Vector2 screen, Camera? camera) => UiRect.Contains(screen, camera);

    protected override void OnEnable() => Canvas.OrderChangedBelow(Transform);

    protected override void OnDisable() => Canvas.OrderChangedBelow(Transform);
}
