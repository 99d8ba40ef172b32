namespace Engine.UI.Controls;

public enum Transition { None, Color, Sprite, Animation }

public enum ControlState { Normal, Highlighted, Pressed, Disabled }

/// <summary>What a control shows in one state; its transition chooses which part counts.</summary>
[Stored]
public class StateLook
{
    public Color Color = Color.White;
    public Sprite? Sprite;
    public string Clip = "";
}

[Stored]
public class ControlLook
{
    public StateLook Normal = new();
    public StateLook Highlighted = new() { Color = new(0.96f, 0.96f, 0.96f) };
    public StateLook Pressed = new() { Color = new(0.78f, 0.78f, 0.78f) };
    public StateLook Disabled = new() { Color = new(0.78f, 0.78f, 0.78f, 0.5f) };

    /// <summary>Seconds for a change of colour.</summary>
    public float FadeTime = 0.1f;

    public StateLook Of(ControlState state) => state switch
    {
        ControlState.Highlighted => Highlighted,
        ControlState.Pressed => Pressed,
        ControlState.Disabled => Disabled,
        _ => Normal,
    };
}
