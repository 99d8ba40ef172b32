/*
 * Says how a Camera clears; values start at 1, so `default` is none of them.
 */
namespace Engine.Rendering;

public enum CameraClear { Sky = 1, Color = 2, Depth = 3, Nothing = 4 }
