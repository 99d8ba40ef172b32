using System.Diagnostics.CodeAnalysis;

namespace Game.Assets.Facades;

/// <summary>How material code finds shaders: through the hook, or by the engine's own names.</summary>
public static class ShaderBridge
{
    private static readonly PerWorld<Func<string, Shader?>?> customFind = new();
    private static readonly PerWorld<Action<string, Action<Shader?>>?> customFindAsync = new();
    private static readonly PerWorld<Func<string, bool>?> customIsContained = new();

    public static Func<string, Shader?>? CustomFind
    {
        get => customFind.Value;
        set => customFind.Value = value;
    }

    public static Action<string, Action<Shader?>>? CustomFindAsync
    {
        get => customFindAsync.Value;
        set => customFindAsync.Value = value;
    }

    public static Func<string, bool>? CustomIsContained
    {
        get => customIsContained.Value;
        set => customIsContained.Value = value;
    }

    /// <summary>An update closes the bundle of all shaders: what was made from them before draws nothing any more and is made anew.</summary>
    public static bool IsUsable([NotNullWhen(true)] Material? material) => material != null && material.Shader != null;

    public static Shader? Find(string shaderName) => CustomFind is { } find ? find(shaderName) : Shader.Find(shaderName);

    public static void FindAsync(string shaderName, Action<Shader?> callBack)
    {
        if (CustomFindAsync is { } find) find(shaderName, callBack);
        else callBack(Shader.Find(shaderName));
    }
}
