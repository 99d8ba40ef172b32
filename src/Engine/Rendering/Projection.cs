/*
 * Builds projection matrices; near and far are distances in front of the camera, which end at clip
 * depths -1 and 1.
 */
namespace Engine.Rendering;

/// <summary>Projections for row vectors, a camera that looks along -z, and a clip depth of -1 to 1.</summary>
public static class Projection
{
    /// <param name="fieldOfView">Vertical, in degrees.</param>
    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        // Divided by 360 because half the angle is wanted, in radians: 90 degrees with near 1
        // gives tan(45 degrees) = 1 for top.
        float top = near * MathF.Tan(fieldOfView * MathF.PI / 360), right = top * aspect;
        return Frustum(-right, right, -top, top, near, far);
    }

    /// <summary>
    /// The fourth column puts the distance, -z, into w, and the later division by w makes far
    /// things small.
    /// </summary>
    public static Matrix4x4 Frustum(float left, float right, float bottom, float top, float near, float far) => new(
        2 * near / (right - left), 0, 0, 0,
        0, 2 * near / (top - bottom), 0, 0,
        (right + left) / (right - left), (top + bottom) / (top - bottom), -(far + near) / (far - near), -1,
        0, 0, -2 * far * near / (far - near), 0);

    public static Matrix4x4 Orthographic(float left, float right, float bottom, float top, float near, float far) => new(
        2 / (right - left), 0, 0, 0,
        0, 2 / (top - bottom), 0, 0,
        0, 0, -2 / (far - near), 0,
        -(right + left) / (right - left), -(top + bottom) / (top - bottom), -(far + near) / (far - near), 1);
}
