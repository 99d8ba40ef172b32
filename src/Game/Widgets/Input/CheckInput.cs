namespace Game.Widgets.Input;

/// <summary>Refuses emoji in a text field.</summary>
public class CheckInput : Component
{
    public TextField? input;
    /// <summary>For the screens, like the limit.</summary>
    public int length;
    public int limit;

    public char MyOnValidateInput(string text, int charIndex, char addedChar)
    {
        if (!FilterEmoji(addedChar.ToString())) return addedChar;
        GameConsole.Info("输入emoji，验证不通过");
        return '\0';
    }

    public static bool FilterEmoji(string addedChar) => Texts.TextUtils.FilterEmoji(addedChar);

    public void SetLength(int value)
    {
        GameConsole.Info("设置新长度" + value);
        length = value;
    }

    public void SetLimit(int value)
    {
        GameConsole.Info("设置限制" + value);
        limit = value;
    }

    protected override void OnCreate()
    {
        if (input != null) input.Validate = MyOnValidateInput;
    }
}
