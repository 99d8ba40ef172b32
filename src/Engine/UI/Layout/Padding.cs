/*
 * Holds a group's inner margins; axis 0 reads left and right, axis 1 top and bottom.
 */
namespace Engine.UI.Layout;

[Stored]
public record struct Padding([property: Stored] int Left, [property: Stored] int Right, [property: Stored] int Top, [property: Stored] int Bottom)
{
    internal readonly float Before(int axis) => axis == 0 ? Left : Top;
    internal readonly float Both(int axis) => axis == 0 ? Left + Right : Top + Bottom;
}
