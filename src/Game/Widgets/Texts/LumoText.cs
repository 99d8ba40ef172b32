namespace Game.Widgets.Texts;

/// <summary>A label whose text of the template gives way, once, to the one that its language key names.</summary>
public class LumoText : SpacingText
{
    private const float StepsPerUnit = 100;

    private bool m_bHasReplace;

    /// <summary>0: no key.</summary>
    public long languageKey;
    /// <summary>Rounds the place in the world when the label starts.</summary>
    public bool autoFix;

    /// <summary>Sets the text of a key.</summary>
    public static Action<long, LumoText>? OnAwake;

    public override string Text
    {
        get => base.Text;
        set
        {
            base.Text = value;
            m_bHasReplace = true;
        }
    }

    public void Pixfit()
    {
        var at = Transform.Position;
        Transform.Position = new(Fit(at.X), Fit(at.Y), Fit(at.Z));
    }

    /// <summary>"[FF0000]red[-]" and "[n]" become markup.</summary>
    public void ChangeFormat() => Text = Text.Replace("[n]", "\n").Replace("[-]", "</color>").Replace("[", "<color=#").Replace("]", ">");

    protected override void OnCreate()
    {
        if (languageKey == 0 || m_bHasReplace || OnAwake is null) return;
        OnAwake(languageKey, this);
        m_bHasReplace = true;
    }

    protected override void OnStart()
    {
        if (autoFix) Pixfit();
    }

    private static float Fit(float value) => MathF.Ceiling(value * StepsPerUnit) / StepsPerUnit;
}
