namespace Engine.Templates;

/// <summary>One number inside an object, for animation: reads and writes without boxing.</summary>
public sealed class MemberBinding
{
    private readonly EngineObject owner;
    private readonly MemberAccess access;

    private MemberBinding(EngineObject owner, MemberAccess access)
    {
        this.owner = owner;
        this.access = access;
    }

    public float Value
    {
        get => access.Get(owner);
        set => access.Set(owner, value);
    }

    /// <summary>A path such as "Alpha" or "Color.a"; null when the owner has no such number.</summary>
    public static MemberBinding? Bind(EngineObject owner, string path) =>
        MemberAccess.Of(owner.GetType(), path) is { } access ? new(owner, access) : null;
}
