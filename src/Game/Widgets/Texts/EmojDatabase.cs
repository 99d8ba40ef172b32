namespace Game.Widgets.Texts;

/// <summary>The emoji of the game.</summary>
public class EmojDatabase : DataAsset
{
    public Emoj[] emojs = [];

    public Emoj? GetEmoj(string id) => Array.Find(emojs, emoj => emoj.id == id);
}
