/*
 * Tells a normal camera from the main camera by fixed numbers.
 */
namespace Game.Cameras;

public enum SubGCamType
{
    Normal = 0,
    MainCamera = 1,
}
