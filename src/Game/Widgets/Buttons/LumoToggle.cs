namespace Game.Widgets.Buttons;

/// <summary>A toggle whose owner may refuse that it is switched on.</summary>
public class LumoToggle : Toggle
{
    private CheckToggleChange? checkFunction;

    public delegate bool CheckToggleChange();

    public void SetCheckFunction(CheckToggleChange? func) => checkFunction = func;

    public override void OnPointerClick(PointerEvent e)
    {
        if (IsOn || checkFunction is null || checkFunction()) base.OnPointerClick(e);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        checkFunction = null;
    }
}
