using System.Collections;

namespace ResourceLoad;

public sealed partial class ResourceManager
{
    private readonly Dictionary<string, Shader> mShaderMap = [];
    private readonly Dictionary<string, ShaderVariantCollectionInfo> mShaderVariantCollectionMap = [];
    private ResRef? mShaderResRef;
    private ResRef? mShaderVariantCollectionResRef;

    private static bool FindsShadersByName => LoadMode == ResourceLoadMode.eAssetDatabase || Application.Platform == Platform.Editor;

    /// <summary>Reads the manifests and all shaders, then calls back.</summary>
    public void Init(Action? completeAction)
    {
        LoadingCount = 0;
        StartRoutine(CoInit(completeAction));
        mIsInit = true;
    }

    public Shader? GetShader(string shaderName)
    {
        var shader = FindsShadersByName ? Shader.Find(shaderName) : mShaderMap.GetValueOrDefault(shaderName);
        if (shader != null) return shader;
        GameConsole.Error(FindsShadersByName ? $"不存在 {shaderName}" : $"{Config?.SHADER_AB_RELATIVE_PATH} 中不存在 {shaderName} ");
        return null;
    }

    public bool IsContainsShader(string shaderName) =>
        FindsShadersByName ? Shader.Find(shaderName) != null : mShaderMap.ContainsKey(shaderName);

    /// <summary>Compiles a set of shaders, once.</summary>
    public void WarmUpShaderVariantCollection(string name)
    {
        if (LoadMode != ResourceLoadMode.eAssetbundle || !mShaderVariantCollectionMap.TryGetValue(name, out var info) || info.mIsWarmUp) return;
        info.mIsWarmUp = true;
        info.mCollection.WarmUp();
    }

    private IEnumerator CoInit(Action? completeAction)
    {
        if (LoadMode == ResourceLoadMode.eAssetbundle)
        {
            HAssetBundle.InitAbmd5MainFest();
            HAssetBundle.InitManifest();
            yield return CoInitShader();
        }
        completeAction?.Invoke();
    }

    private IEnumerator CoInitShader()
    {
        var path = Config?.SHADER_AB_RELATIVE_PATH ?? "";
        var shaders = LoadShaderAllCoRequest(path);
        yield return shaders;
        mShaderResRef?.Release(); // a game that starts again asks for the same shaders
        mShaderResRef = shaders.ResRef;
        foreach (var shader in shaders.Assets ?? [])
            if (!mShaderMap.TryAdd(shader.Name, (Shader)shader) && mShaderMap[shader.Name] != shader) GameConsole.Error($"{path}中有同多个同名{shader.Name}");

        var collections = LoadShaderVariantCollectionAllCoRequest(path);
        yield return collections;
        mShaderVariantCollectionResRef?.Release();
        mShaderVariantCollectionResRef = collections.ResRef;
        foreach (var collection in collections.Assets ?? [])
            mShaderVariantCollectionMap.TryAdd(collection.Name, new((ShaderSet)collection));
    }

    private void ReleaseShaders()
    {
        mShaderResRef?.Release();
        mShaderVariantCollectionResRef?.Release();
        mShaderResRef = mShaderVariantCollectionResRef = null;
        mShaderMap.Clear();
        mShaderVariantCollectionMap.Clear();
    }
}
