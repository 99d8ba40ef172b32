namespace Engine.UI.Layout;

[Stored]
public record struct Padding(int Left, int Right, int Top, int Bottom)
{
    internal readonly float Before(int axis) => axis == 0 ? Left : Top;
    internal readonly float Both(int axis) => axis == 0 ? Left + Right : Top + Bottom;
}
