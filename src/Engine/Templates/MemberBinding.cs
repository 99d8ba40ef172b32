namespace Engine.Templates;

/// <summary>One number inside an object, for animation: reads and writes without boxing.</summary>
public sealed class MemberBinding
{
    private readonly Func<float> get;
    private readonly Action<float> set;

    private MemberBinding(Func<float> get, Action<float> set)
    {
        this.get = get;
        this.set = set;
    }

    public float Value
    {
        get => get();
        set => set(value);
    }

    /// <summary>A path such as "Alpha" or "Color.a"; null when the owner has no such number.</summary>
    public static MemberBinding? Bind(EngineObject owner, string path) => MemberAccess.Make(owner, path) is var (get, set) ? new(get, set) : null;
}
