namespace Engine.Physics;

/// <summary>A component that hears which shapes overlap those of its node, where at least one of the two is a trigger.</summary>
public interface ITriggerListener
{
    /// <summary>In the first fixed step.</summary>
    void Entered(HitShape other) { }

    /// <summary>In every further one.</summary>
    void Inside(HitShape other) { }

    /// <summary>Also when the other is switched off or destroyed; its node can still be read.</summary>
    void Left(HitShape other) { }
}
