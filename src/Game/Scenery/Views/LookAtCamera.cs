namespace Game.Scenery.Views;

/// <summary>A sign in the world: it faces the camera, shrinks when that comes near and is gone when it is far.</summary>
public class LookAtCamera : Component
{
    private const string HideLayer = "Hide";

    /// <summary>The field of view in which a distance counts as it is.</summary>
    private const float PlainView = 48;

    public int maxDistance = 20;
    public int minDistance = 7;
    public bool isLog;

    private Camera? tcamera;
    private int defaultlayer;
    private int hideLayer;
    private int layer;
    private Vector3? tempParam;
    private bool isSetScale;

    public void ResTransform()
    {
        if (tcamera == null) return;
        var place = Vector3.Distance(Transform.Position, tcamera.Transform.Position);
        var distance = place * tcamera.FieldOfView / PlainView;
        if (isLog) GameConsole.Error($"{distance}||{tcamera.FieldOfView}||{distance * tcamera.FieldOfView}");
        var wanted = distance > maxDistance ? hideLayer : defaultlayer;
        if (wanted != layer)
        {
            layer = wanted;
            Transform.SetLayer(layer);
        }
        if (layer == hideLayer) return;
        Transform.Euler = tcamera.Transform.Euler;
        if (distance < minDistance) Transform.LocalScale = new(distance / minDistance);
        else if (isSetScale) Transform.LocalScale = Vector3.One;
        isSetScale = distance < minDistance;
    }

    protected override void OnStart()
    {
        if (Scene.First<WorldSetting>() is { SceneCamera: { } seen }) tcamera = seen.Node.Get<Camera>();
        (defaultlayer, hideLayer) = (Node.Layer, Layers.Number(HideLayer));
    }

    protected override void OnUpdate()
    {
        if (tcamera == null) return;
        var camera = tcamera.Transform;
        var key = Transform.Position + camera.Position + Transform.Forward + camera.Forward;
        if (key == tempParam) return;
        tempParam = key;
        ResTransform();
    }
}
