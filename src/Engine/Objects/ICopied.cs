namespace Engine.Objects;

/// <summary>A component that takes over more from its source than its stored members.</summary>
public interface ICopied
{
    /// <summary>All stored members are set, no hook has run yet.</summary>
    void CopiedFrom(Component source);
}
