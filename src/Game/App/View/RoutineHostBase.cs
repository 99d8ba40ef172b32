namespace Game.App.View;

/// <summary>Scripts put it on a node to run their routines there.</summary>
public class RoutineHostBase : Component
{
}
