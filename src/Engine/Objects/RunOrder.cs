/*
 * Order numbers for frame hooks; unmarked classes count as 0, between EventSystem and
 * CameraPlacement.
 */
namespace Engine.Objects;

public static class RunOrder
{
    public const int ApplicationRoot = -200;
    public const int EventSystem = -100;
    public const int CameraPlacement = 100;
    public const int FollowsCamera = 200;
    public const int Lights = 300;
    public const int Grass = 400;
}
