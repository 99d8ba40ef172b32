/*
 * Lowers the caption by 3 units while the button is pressed, from a height of 2 to -1, and sets it
 * back to 2 in any other state.
 */
using Engine.UI.Graphics;

namespace Client.Scenes.Interface;

/// <summary>A button whose text goes down with its surface.</summary>
internal sealed class PaperButton : Button
{
    private const float Depth = 3;

    public Label? Caption { get; set; }

    protected override void ApplyState(ControlState state, bool instant)
    {
        base.ApplyState(state, instant);
        if (Caption is { } caption) caption.UiRect.AnchoredPosition = new(0, state == ControlState.Pressed ? 2 - Depth : 2);
    }
}
