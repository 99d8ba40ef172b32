namespace Engine.Rendering;

/// <summary>Names a target in a command list: a texture, a temporary, or whatever is active when the list runs. `default` is the picture.</summary>
public readonly record struct TargetRef
{
    private TargetRef(Texture? texture, ShaderProperty name, bool isActive) => (Texture, Name, IsActive) = (texture, name, isActive);

    public static TargetRef Active { get; } = new(null, default, true);

    internal Texture? Texture { get; }
    internal ShaderProperty Name { get; }
    internal bool IsActive { get; }

    public static implicit operator TargetRef(Texture? texture) => new(texture, default, false);
    public static implicit operator TargetRef(ShaderProperty name) => new(null, name, false);
    public static implicit operator TargetRef(string name) => new(null, name, false);
}
