namespace Game.Widgets.Texts;

/// <summary>An animated picture that players write as a number in angle brackets.</summary>
[Stored]
public class Emoj
{
    public const float Side = 40;

    /// <summary>The number, as it is written.</summary>
    public string id = "";
    public Sprite[] spriteList = [];

    public Vector2 Size => new(spriteList.Length > 0 ? Side : 1);
}
