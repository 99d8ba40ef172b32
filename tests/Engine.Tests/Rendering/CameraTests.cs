/*
 * Checks the camera's mapping between world, screen and rays, and its projection with a slanted
 * near plane. The numbers come from a picture of 1280 by 720 and a camera that looks along z when
 * it isn't turned. The Near helpers compare within a tolerance, vectors by the length of their
 * difference.
 */
namespace Engine.Tests.Rendering;

public sealed class CameraTests : IDisposable
{
    private readonly DrawnWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The second row lies 1 to the right at depth 10, which is 62.35 pixels from the middle, or
    /// 360 / tan(30°) / 10. In the third the camera looks along x, so its right is -z and the
    /// result is the same.
    /// </summary>
    [Theory]
    [InlineData(0, 1, -10, 0, 0, 1, 0, 640, 360, 10)]
    [InlineData(0, 1, -10, 0, 1, 1, 0, 702.35, 360, 10)]
    [InlineData(0, 0, 0, 90, 10, 0, -1, 702.35, 360, 10)]
    public void Points_of_the_world_land_on_the_screen_and_come_back(float x, float y, float z, float yaw, float px, float py, float pz, float sx, float sy, float depth)
    {
        world.Camera.Transform.LocalPosition = new Vector3(x, y, z);
        world.Camera.Transform.LocalEuler = new Vector3(0, yaw, 0);
        var screen = world.Camera.WorldToScreen(new Vector3(px, py, pz));
        Near(new Vector3(sx, sy, depth), screen, 0.01f);
        Near(new Vector3(px, py, pz), world.Camera.ScreenToWorld(screen), 0.001f);
        var ray = world.Camera.ScreenToRay(new Vector2(screen.X, screen.Y));
        var toward = Vector3.Normalize(new Vector3(px, py, pz) - world.Camera.Transform.Position);
        Near(toward, ray.Direction, 0.001f);
        // The ray starts on the near plane, not at the camera.
        Near(world.Camera.Near, Vector3.Dot(ray.Origin - world.Camera.Transform.Position, world.Camera.Transform.Forward), 0.001f);
    }

    [Fact]
    public void What_is_behind_the_camera_has_a_negative_depth()
    {
        world.Camera.Transform.LocalPosition = new Vector3(0, 1, -10);
        Near(-10, world.Camera.WorldToScreen(new Vector3(1, 1, -20)).Z, 0.001f);
    }

    [Fact]
    public void A_mirrored_camera_cuts_at_the_plane_of_the_mirror()
    {
        const float offset = 0.07f;
        var reflection = Matrix4x4.CreateReflection(new Plane(Vector3.UnitY, -offset));
        // The mirror lies at y = 0.07, so a height of 3 becomes 2 * 0.07 - 3 = -2.86.
        Near(new Vector3(0, -2.86f, 0), Vector3.Transform(new Vector3(0, 3, 0), reflection), 0.001f);

        world.Camera.Transform.LocalPosition = new Vector3(0, 3, -5);
        world.Camera.Transform.LocalEuler = new Vector3(20, 0, 0);
        // With row vectors the left matrix acts first: points are mirrored, then taken into the
        // camera's space.
        var view = reflection * world.Camera.WorldToCamera;
        Vector3 point = Vector3.Transform(new Vector3(0, offset, 0), view), normal = Vector3.TransformNormal(Vector3.UnitY, view);
        world.Camera.WorldToCamera = view;
        var oblique = world.Camera.ObliqueProjection(new Vector4(normal, -Vector3.Dot(point, normal)));
        // A depth of -1 is the near plane: points on the mirror land on it, those below fall short
        // and are cut off.
        float Depth(Vector3 at) => Vector4.Transform(Vector4.Transform(new Vector4(at, 1), view), oblique) is var clip ? clip.Z / clip.W : 0;
        Near(-1, Depth(new Vector3(1, offset, 2)), 0.001f);
        Near(-1, Depth(new Vector3(-2, offset, 4)), 0.001f);
        Assert.True(Depth(new Vector3(0, offset - 0.5f, 3)) < -1);
        Assert.True(Depth(new Vector3(0, offset + 0.5f, 3)) > -1);
    }

    private static void Near(Vector3 expected, Vector3 actual, float tolerance) =>
        Assert.True((expected - actual).Length() <= tolerance, $"{actual} instead of {expected}");

    private static void Near(float expected, float actual, float tolerance) => Assert.Equal(expected, actual, tolerance);
}
