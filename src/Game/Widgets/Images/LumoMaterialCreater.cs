namespace Game.Widgets.Images;

/// <summary>Makes materials from shaders found by name.</summary>
public static class LumoMaterialCreater
{
    /// <summary>The game's own way to its shaders; whatever it gives holds.</summary>
    public static Func<string, Shader?>? CustomGetShaderFunc;

    public static Shader? GetShader(string ShaderName) => CustomGetShaderFunc is { } find ? find(ShaderName) : Shader.Find(ShaderName);

    public static Material? CreateMaterial(string MatName, string ShaderName) => CreateMaterial(MatName, GetShader(ShaderName));

    public static Material? CreateMaterial(string MatName, Shader? shader) => shader == null ? null : new(shader) { Name = MatName };
}
