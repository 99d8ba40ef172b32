/*
 * Converts positions between the pointer, interface rectangles and the world, tests whether points
 * lie in rectangles, and copies a part of the screen into a texture. Two cameras take part:
 * MainCamera for the world and UiCamera for the interface. World points pass through OnScreen to
 * screen coordinates and from there through ToLocal into a rectangle, while the plane lookups send
 * a ray to MeetPlane. Results go out as plain numbers, with bhit as 1 or 0. The overloads for
 * nodes and components find their rectangle through RectOf.
 */
using System.Collections;

namespace Game.App.View;

/// <summary>For scripts: between the pointer, the rectangles of the screen and the world.</summary>
public static class UIUtils
{
    private const string UiCameraName = "UICamera";
    private const float LayeredRayLength = 10000;

    private static Camera? uiCamera;

    private static Camera? UiCamera
    {
        get
        {
            // Looked up by name at first use and again whenever the kept camera is null, so a
            // camera that appears later is still found. Callers must expect null until then.
            if (uiCamera == null) uiCamera = Scene.Find(UiCameraName) is { } node ? node.Get<Camera>() : null;
            return uiCamera;
        }
    }

    private static Camera MainCamera => GraphicsManager.Instance != null ? GraphicsManager.Instance.MainCamera : Camera.Main!;

    /// <summary>The pointer in the rectangle's own coordinates; zero when it cannot be seen on its plane.</summary>
    public static void ScreenPointToLocalPointInRectangle(UiRect transf, out float x, out float y) => ToLocal(Pointer.Position, transf, out x, out y);

    /// <summary>
    /// The component's node must have a UiRect as its transform, since the result of RectOf is used
    /// without a check.
    /// </summary>
    public static void ScreenPointToLocalPointInRectangle(Component transf, out float x, out float y) => ToLocal(Pointer.Position, RectOf(transf.Node)!, out x, out y);

    public static void WorldPointToLocalPointInRect(float x, float y, float z, UiRect transf, out float uix, out float uiy) =>
        ToLocal(OnScreen(MainCamera, new(x, y, z)), transf, out uix, out uiy);

    public static void WorldPointToLocalPointInRect(Transform target, UiRect transf, out float uix, out float uiy) =>
        ToLocal(OnScreen(MainCamera, target.Position), transf, out uix, out uiy);

    /// <summary>What the pointer meets in the world; the pointer itself when it meets nothing.</summary>
    public static void GetWorldPosByScreenPointInMainCamera(out int bhit, out float x, out float y, out float z, string? layer = null)
    {
        var ray = MainCamera.ScreenToRay(Pointer.Position);
        // With a layer name the ray meets that layer only and reaches no further than 10000;
        // without one, the defaults of Rays.First apply.
        var isHit = string.IsNullOrEmpty(layer) ? Rays.First(ray, out var hit) : Rays.First(ray, out hit, LayeredRayLength, Layers.Mask(layer));
        // Callers need this to read the other results: on 0, x and y are screen coordinates and
        // not a place in the world.
        bhit = isHit ? 1 : 0;
        (x, y, z) = isHit ? (hit.Point.X, hit.Point.Y, hit.Point.Z) : (Pointer.Position.X, Pointer.Position.Y, 0);
    }

    /// <summary>Where the pointer stands on the ground at the height of the given point.</summary>
    public static void GetWorldPosByScreenPointInMainCamera(float px, float py, float pz, out int bhit, out float x, out float y, out float z) =>
        MeetPlane(MainCamera.ScreenToRay(Pointer.Position), new(px, py, pz), Vector3.UnitY, out bhit, out x, out y, out z);

    /// <summary>Where a place of the interface stands on the upright plane through the given point.</summary>
    public static void GetWorldPosByScreenPointInMainCamera(
        float px, float py, float pz, float sx, float sy, out int bhit, out float x, out float y, out float z) =>
        MeetPlane(MainCamera.ScreenToRay(OnScreen(UiCamera!, new(sx, sy, 0))), new(px, py, pz), Vector3.UnitZ, out bhit, out x, out y, out z);

    public static Node? GetNodeByRay(Camera camera) => Rays.First(camera.ScreenToRay(Pointer.Position), out var hit) ? hit.Shape.Node : null;

    public static void SetWorldLocalPosByUIPos(Camera camera, float z, Transform target) =>
        target.Position = camera.ScreenToWorld(new(Pointer.Position, z));

    /// <summary>Its edges count as inside.</summary>
    public static bool CheckMousePointInRect(UiRect rect) => rect.Contains(Pointer.Position, UiCamera);

    public static bool CheckMousePointInRect(Component rect) => CheckMousePointInRect(RectOf(rect.Node)!);

    public static bool CheckMousePointInRect(Node rect) => CheckMousePointInRect(RectOf(rect)!);

    /// <summary>The target is a child of the rectangle, or else stands beside it.</summary>
    public static bool ChecklocalPositionInRect(Transform target, UiRect rect, bool isParent)
    {
        // A child's position is already relative to the rectangle. A sibling's is relative to the
        // shared parent, so the rectangle's own position is taken off: a target at 130 beside a
        // rectangle at 100 stands at 30, which is inside an area from -50 to 50. This presumes a
        // rectangle that is neither turned nor scaled.
        var place = isParent ? target.LocalPosition : target.LocalPosition - rect.LocalPosition;
        var area = rect.Rect;
        return place.X >= area.X && place.X <= area.Right && place.Y >= area.Y && place.Y <= area.Top;
    }

    /// <summary>
    /// A node without a UiRect gives false, whereas the pointer checks above require one.
    /// </summary>
    public static bool ChecklocalPositionInRect(Transform target, Node rect, bool isParent) =>
        RectOf(rect) is { } area && ChecklocalPositionInRect(target, area, isParent);

    public static bool ChecklocalPositionInRect(Node target, Node rect, bool isParent) => ChecklocalPositionInRect(target.Transform, rect, isParent);

    public static bool ChecklocalPositionInRect(Node target, Component rect, bool isParent) => ChecklocalPositionInRect(target.Transform, rect.Node, isParent);

    /// <summary>
    /// A parent 500 wide with a left offset of 20 and a child of 100 gives 380.
    /// </summary>
    public static float GetLoopListShortWidth(UiRect parent, UiRect child) => parent.Rect.Width - child.SizeDelta.X - parent.OffsetMin.X;

    public static float GetLoopListNormalWidth(UiRect parent) => parent.Rect.Width - parent.OffsetMax.X - parent.OffsetMin.X;

    /// <summary>
    /// Rounds up and then takes one off: 350 by 100 gives 3, but an exact 300 by 100 gives 2, and a
    /// width of 0 gives -1.
    /// </summary>
    public static int GetShowNumber(float width, float weight) => (int)MathF.Ceiling(width / weight) - 1;

    /// <summary>The part of the finished picture that the rectangle covers. The texture belongs to the callback.</summary>
    public static void CaptureScreenshot(UiRect rect, CallBack<Texture> callBack) => QVApplication.Instance.StartRoutine(Capture(rect, callBack));

    private static IEnumerator Capture(UiRect rect, CallBack<Texture> callBack)
    {
        // The screen is read only once the frame is complete, and the rectangle is measured after
        // the wait, so that it matches what was drawn.
        yield return Wait.EndOfFrame;
        var area = AreaOnScreen(rect);
        // Clipping can leave nothing of a rectangle that lies off the screen; the texture still
        // gets at least one pixel each way.
        var texture = new Texture(Math.Max(area.Width, 1), Math.Max(area.Height, 1), TextureFormat.Rgb8);
        texture.ReadTarget(area);
        callBack(texture);
    }

    private static PixelRect AreaOnScreen(UiRect rect)
    {
        var corners = new Vector3[4];
        rect.GetWorldCorners(corners);
        // Without an interface camera the corners are taken to be screen coordinates already.
        var points = Array.ConvertAll(corners, static corner => UiCamera is { } camera ? OnScreen(camera, corner) : new(corner.X, corner.Y));
        // Lowest and highest over all four corners, so a turned rectangle gives the upright box
        // around it.
        var (low, high) = (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
        var (left, bottom) = ((int)MathF.Round(low.X), (int)MathF.Round(low.Y));
        // The size comes from the rounded edges and is not rounded by itself: 10.4 to 20.6 becomes
        // 10 to 21, which is 11 wide.
        var area = new PixelRect(left, bottom, (int)MathF.Round(high.X) - left, (int)MathF.Round(high.Y) - bottom);
        return area.Clip(Screen.Width, Screen.Height);
    }

    private static void ToLocal(Vector2 screen, UiRect rect, out float x, out float y)
    {
        rect.ScreenToLocal(screen, UiCamera, out var local);
        (x, y) = (local.X, local.Y);
    }

    private static void MeetPlane(Ray ray, Vector3 point, Vector3 normal, out int bhit, out float x, out float y, out float z)
    {
        // Zero means that the ray runs parallel to the plane; this case is kept apart because the
        // next line divides by it.
        var slope = Vector3.Dot(ray.Direction, normal);
        // The distance along the ray is the gap to the plane divided by the slope: from a height
        // of 10 down to 0 with a slope of -0.5, it is -10 / -0.5 = 20.
        var place = slope == 0 ? Vector3.Zero : ray.At(Vector3.Dot(point - ray.Origin, normal) / slope);
        bhit = slope == 0 ? 0 : 1;
        (x, y, z) = (place.X, place.Y, place.Z);
    }

    private static Vector2 OnScreen(Camera camera, Vector3 world) => camera.WorldToScreen(world) is var point ? new(point.X, point.Y) : default;

    /// <summary>
    /// Null for a node with an ordinary transform.
    /// </summary>
    private static UiRect? RectOf(Node node) => node.Transform as UiRect;
}
