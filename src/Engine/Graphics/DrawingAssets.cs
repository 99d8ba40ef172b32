/*
 * Tells AssetKinds which reader makes each kind of drawing asset, so Register has to run before
 * such assets are read.
 */
using System.Text;
using Engine.Assets;

namespace Engine.Graphics;

/// <summary>The kinds of asset that drawing reads from bundles.</summary>
internal static class DrawingAssets
{
    public static void Register()
    {
        AssetKinds.Add("texture", typeof(Texture), TextureFile.ReadAsset, TextureFile.CountBytes);
        AssetKinds.Add("sprite", typeof(Sprite), SpriteText.ReadAsset);
        AssetKinds.Add("mesh", typeof(Mesh), MeshFile.ReadAsset, MeshFile.CountBytes);
        AssetKinds.Add("material", typeof(Material), MaterialText.ReadAsset);
        AssetKinds.Add("shader", typeof(Shader), ReadShader);
    }

    /// <summary>
    /// Parses the text at once, but creates the Shader only when the returned function is called.
    /// </summary>
    private static Func<EngineObject?> ReadShader(string name, ReadOnlyMemory<byte> file, IAssetLookup assets)
    {
        var text = ShaderText.Parse(Encoding.UTF8.GetString(file.Span));
        return () => new Shader(text);
    }
}
