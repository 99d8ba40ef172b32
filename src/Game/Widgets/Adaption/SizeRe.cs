namespace Game.Widgets.Adaption;

/// <summary>Lets scripts have sizes at once that the layout would give at the end of the frame.</summary>
public class SizeRe : UiComponent
{
    public void UpdateLayout() => UiLayout.Rebuild(UiRect);
}
