namespace Game.Widgets.Windows;

/// <summary>A mask that also cuts particles and sprites. There is one such area at a time: the latest mask's.</summary>
public class MaskPlus : Mask
{
    internal static readonly ShaderProperty Clip = "_MaskClip";
    internal static readonly Vector4 WholeScreen = new(0, 0, 1, 1);

    private const string CameraName = "UICamera";

    private static readonly PerWorld<List<MaskPlus>> masks = new(static () => []);

    public Camera? cam;

    private Vector4 area;

    /// <summary>After the mask has moved.</summary>
    public void ResetShaderMaskClip()
    {
        if (cam == null) cam = Scene.Find(CameraName)?.Get<Camera>();
        if (cam == null)
        {
            GameConsole.Error("UICamera Not Found.", this);
            return;
        }
        area = OnScreen(UiRect, cam);
        masks.Value.Remove(this);
        masks.Value.Add(this);
        Shader.Globals.Set(Clip, area);
    }

    /// <summary>Left, bottom, right and top in parts of the screen.</summary>
    internal static Vector4 OnScreen(UiRect area, Camera camera)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        area.GetWorldCorners(corners);
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var corner in corners)
        {
            var place = camera.WorldToViewport(corner);
            (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
        }
        return new(low.X, low.Y, high.X, high.Y);
    }

    protected override void OnStart()
    {
        base.OnStart();
        ResetShaderMaskClip();
    }

    /// <summary>The mask before it cuts its effects again.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (masks.Value.Remove(this)) Shader.Globals.Set(Clip, masks.Value is [.., var latest] ? latest.area : WholeScreen);
    }
}
