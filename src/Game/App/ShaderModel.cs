/// <summary>Materials made from shaders by name. Whoever asks for one owns it.</summary>
public class ShaderModel : ModelBase
{
    public static ShaderModel Inst => SingleManager.Instance.GetInstance<ShaderModel>()!;

    public void CreateMaterial(string matName, string shaderName, Action<Material>? callback)
    {
        if (callback is null || string.IsNullOrEmpty(shaderName)) return;
        var shader = ShaderBridge.Find(shaderName);
        if (shader == null) Log.Error("shader查找失败>>>>>>" + shaderName);
        else callback(new Material(shader) { Name = matName });
    }

    public void SetMaterialShader(Material? material, string shaderName)
    {
        if (!string.IsNullOrEmpty(shaderName) && material != null) material.Shader = ShaderBridge.Find(shaderName)!;
    }

    public void DisposeMaterial(Material? material)
    {
        if (material != null) material.Destroy();
    }

    public void ClearMatRef(Material? material) => DisposeMaterial(material);
}
