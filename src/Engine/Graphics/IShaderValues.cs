namespace Engine.Graphics;

/// <summary>A bag of named values for shaders: the globals, a material, a renderer's own.</summary>
public interface IShaderValues
{
    void Set(ShaderProperty name, float value);
    void Set(ShaderProperty name, Vector4 value);
    void Set(ShaderProperty name, Color value);
    void Set(ShaderProperty name, in Matrix4x4 value);
    void Set(ShaderProperty name, Texture? value);
    void SetArray(ShaderProperty name, ReadOnlySpan<Vector4> values);

    float GetFloat(ShaderProperty name);
    Vector4 GetVector(ShaderProperty name);
    Matrix4x4 GetMatrix(ShaderProperty name);
    Texture? GetTexture(ShaderProperty name);

    void SetKeyword(string keyword, bool on);
    bool IsKeywordOn(string keyword);
}
