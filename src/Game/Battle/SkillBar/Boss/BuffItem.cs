/// <summary>The icon of one effect. Whoever owns the row decides which, and when it shows.</summary>
public sealed class BuffItem : Component
{
    private BaseEffect? buff;
    private LumoImage? Icon;
    private CallBack<int, BaseEffect>? Back;
    private int Index;

    public void SetData(BaseEffect? buff, int index, CallBack<int, BaseEffect>? call)
    {
        Icon = Transform.Part<LumoImage>("Icon");
        this.buff = buff;
        (Back, Index) = (call, index);
        if (buff is not { IsDisplay: true }) return;
        if (string.IsNullOrEmpty(buff.Icon)) GameConsole.Error($"[BuffItem]battle_effect_cfg config is error {buff.AloneSid}");
        else if (Icon != null) Icon.SpriteName = buff.Icon;
    }

    public void ShowFoAnim() => Node.Active = true;

    public void ShowEffect() => Node.Active = true;

    public void HideEffect() => Node.Active = false;

    protected override void OnCreate() => Icon = Transform.Part<LumoImage>("Icon");

    protected override void OnDestroy() => (buff, Icon) = (null, null);
}
