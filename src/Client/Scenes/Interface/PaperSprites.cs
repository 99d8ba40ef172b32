/*
 * Loads both atlases when it is constructed, the common one whole and the icons only where named,
 * and then answers by sprite name; a name that was not loaded throws.
 */
namespace Client.Scenes.Interface;

/// <summary>The signs and icons of the interface.</summary>
internal sealed class PaperSprites
{
    private const string Signs = "UI/Atlas/common", Icons = "UI/Atlas/icons";

    private readonly Dictionary<string, Sprite> sprites = [];

    public PaperSprites(params string[] icons)
    {
        Add(Signs, _ => true);
        Add(Icons, icons.Contains);
    }

    public Sprite this[string name] => sprites[name];

    private void Add(string atlas, Func<string, bool> wanted)
    {
        foreach (var sprite in Packaged.LoadAll<Sprite>(atlas))
            if (wanted(sprite.Name)) sprites[sprite.Name] = sprite;
    }
}
