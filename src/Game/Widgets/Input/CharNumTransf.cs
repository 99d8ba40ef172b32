namespace Game.Widgets.Input;

/// <summary>Lets a text field take only so much. ASCII characters count 1, all others 2.</summary>
public class CharNumTransf : Component
{
    public TextField? inputField;
    public int MaxLimit = 16;

    public int GetTransCharNum(string text) => text.Sum(SingleCharTrans);

    public int SingleCharTrans(char c) => char.IsAscii(c) ? 1 : 2;

    protected override void OnCreate()
    {
        if (inputField == null) inputField = Node.Get<TextField>();
    }

    protected override void OnStart()
    {
        if (inputField != null) inputField.Validate = (text, _, added) => MaxLimit < GetTransCharNum(text) + SingleCharTrans(added) ? '\0' : added;
    }
}
