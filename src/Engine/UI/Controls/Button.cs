/*
 * Raises Clicked on a left click or a submit, both through Press, which does nothing unless the
 * button is running and interactable at that moment.
 */
namespace Engine.UI.Controls;

/// <summary>Does something when it is clicked.</summary>
public class Button : Control, IPointerClick, ISubmit
{
    public Signal Clicked { get; set; } = new();

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) Press();
    }

    public virtual void OnSubmit(UiEvent e) => Press();

    protected override void OnDestroy() => Clicked?.Clear();

    private void Press()
    {
        if (Running && IsInteractable) Clicked?.Raise();
    }
}
