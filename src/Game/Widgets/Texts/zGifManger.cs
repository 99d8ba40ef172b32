namespace Game.Widgets.Texts;

/// <summary>Knows the templates of the large animated emoji.</summary>
public class zGifManger : Component
{
    private static readonly Dictionary<string, string> zGifTypeDic = new() { ["16"] = "Emoji/16", ["17"] = "Emoji/17", ["18"] = "Emoji/18", ["19"] = "Emoji/19" };

    /// <summary>For the screens.</summary>
    public string PoolName = "UIItem";

    public string? GetPath(string gifObjName) => zGifTypeDic.GetValueOrDefault(gifObjName);
}
