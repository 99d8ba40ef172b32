namespace Game.Widgets;

/// <summary>A label with a language key.</summary>
public class LumoTextIncSprites : Label
{
    private bool isReplaced;

    /// <summary>0: no key.</summary>
    public long languageKey;

    /// <summary>Sets the text of a key.</summary>
    public static Action<long, LumoTextIncSprites>? OnAwake;

    public override string Text
    {
        get => base.Text;
        set
        {
            base.Text = value;
            isReplaced = true;
        }
    }

    protected override void OnCreate()
    {
        if (languageKey == 0 || isReplaced || OnAwake is null) return;
        OnAwake(languageKey, this);
        isReplaced = true;
    }
}
