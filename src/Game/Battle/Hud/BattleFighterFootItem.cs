/*
 * Shows a fighter's LXY as a filled bar that stays on the ground below it. SetData binds the bar
 * to a fighter, hangs it beside the fighter's node and subscribes to its property changes; an LXY
 * change then leads through OnLxyUpdate to ShowFill. OnUpdate copies the fighter's position every
 * frame, since the bar is a sibling and does not move along by itself.
 */
using static BattleDef;

/// <summary>A gauge on the ground under one fighter, for what only some fighters gather.</summary>
public sealed class BattleFighterFootItem : Component
{
    private const float AboveGround = 0.01f, WorldScale = 0.01f;

    private FighterView? mFighter;
    private UiRect? mCurBar;
    private LumoImage? FillBar;

    public Fighter? BindSceneObject { get; set; }

    public void SetData(FighterView? f, UiRect parent)
    {
        // A reused mark can still be bound to its former fighter, so this has to happen before
        // BindSceneObject is replaced.
        BindSceneObject?.Unhear<PropChange>(ESceneObjectViewEvent.Prop, OnPropChange);
        mFighter = f;
        BindSceneObject = f != null ? f.BindBattleTarget : null;
        Node.Active = f != null;
        // Null unbinds: the mark is hidden and hears nobody.
        if (f == null) return;

        mCurBar = Transform as UiRect;
        if (mCurBar == null) GameConsole.Error("[BattleFighterTopItem]error in SetData, mCurHp is null.");
        if (Transform.Part<LumoImage>("Background/Fill") is { } fill) FillBar = fill;
        if (FillBar != null) FillBar.Enabled = true;
        Transform.SetParent(f.Transform.Parent, keepWorld: false);
        Transform.LocalPosition = new(0, AboveGround, 0);
        Transform.LocalScale = new(WorldScale);
        // Draws the present value, because the subscription reports nothing until the next change.
        ShowFill();
        BindSceneObject?.Hear<PropChange>(ESceneObjectViewEvent.Prop, OnPropChange);
    }

    /// <summary>Comes and goes with the fighter's figure.</summary>
    public void OnLxyUpdate()
    {
        if (mFighter == null) return;
        Node.Active = mFighter.Node.Active;
        ShowFill();
    }

    protected override void OnUpdate()
    {
        if (mCurBar == null || mFighter == null || Camera.Main == null) return;
        var place = mFighter.Transform.Position;
        // A fighter at (3, 1.2, 5) puts the bar at (3, 0.01, 5), so it stays down when the figure
        // rises.
        mCurBar.Position = place with { Y = AboveGround };
    }

    protected override void OnDestroy()
    {
        BindSceneObject?.Unhear<PropChange>(ESceneObjectViewEvent.Prop, OnPropChange);
        (BindSceneObject, mFighter) = (null, null);
    }

    /// <summary>Empty for fighters without such a gauge.</summary>
    internal static float FillOf(FighterData? data) =>
        data is not null && data[EFightProp.lxy_max] is >= 1 and var max ? (float)data[EFightProp.LXY] / max : 0;

    /// <summary>
    /// An LXY of 30 with a maximum of 120 fills 0.25; a maximum below 1 gives 0 and avoids the
    /// division.
    /// </summary>
    private void ShowFill() => FillBar.Fill(FillOf(BindSceneObject?.Data));

    private void OnPropChange(PropChange change)
    {
        if (change.Prop == EFightProp.LXY) OnLxyUpdate();
    }
}
