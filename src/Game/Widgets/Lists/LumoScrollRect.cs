using System.Collections;

namespace Game.Widgets.Lists;

/// <summary>A list that is brought up to date by pulling it beyond an end. A tip fades in on the way.</summary>
public partial class LumoScrollRect : ScrollArea
{
    private const float AtRest = 0.15f;

    public UiRect? _updateHeadTipRT, _updateFootTipRT;
    /// <summary>Seconds until a tip is gone.</summary>
    public float TipFadeDuration = 0.5f;
    /// <summary>A pull this far brings the list up to date.</summary>
    public Vector2 _updateTipApplyThreshold = new(100);

    private readonly Tip head = new(), foot = new();
    private bool _dragPlus, _isKMoving;

    public Signal<PointerEvent> onBeginDragEngineEvent { get; set; } = new();
    public Signal<PointerEvent> onDragEngineEvent { get; set; } = new();
    public Signal<PointerEvent> onEndDragEngineEvent { get; set; } = new();
    /// <summary>A tip begins to show.</summary>
    public Signal<UiRect> onHeadTipStartEngineEvent { get => head.Started; set => head.Started = value; }
    public Signal<UiRect> onFootTipStartEngineEvent { get => foot.Started; set => foot.Started = value; }
    /// <summary>Pulled far enough.</summary>
    public Signal<UiRect> onEnableHeadUpdateEngineEvent { get => head.Armed; set => head.Armed = value; }
    public Signal<UiRect> onEnableFootUpdateEngineEvent { get => foot.Armed; set => foot.Armed = value; }
    /// <summary>Let go, and at rest.</summary>
    public Signal onUpdateHeadEngineEvent { get => head.Due; set => head.Due = value; }
    public Signal onUpdateFootEngineEvent { get => foot.Due; set => foot.Due = value; }

    private int Axis => Horizontal ? 0 : 1;

    /// <summary>Copies the tips from templates; without a head there are none.</summary>
    public void setUpdateTip(Vector2 ApplyThreshold, Node? headTemplate, Node? footTemplate) => setUpdateTip(ApplyThreshold, Copy(headTemplate), Copy(footTemplate));

    public void setUpdateTip(Vector2 ApplyThreshold, UiRect? updateHeadTipRt, UiRect? updateFootTipRt)
    {
        if (updateHeadTipRt == null) return;
        (_updateTipApplyThreshold, _updateHeadTipRT, _updateFootTipRT) = (ApplyThreshold, updateHeadTipRt, updateFootTipRt);
        updateTipInit();
    }

    public void updateTipInit()
    {
        if (Content is null) return;
        head.Take(_updateHeadTipRT, Transform);
        foot.Take(_updateFootTipRT, Transform);
    }

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        StopRoutine(head.Fade);
        StopRoutine(foot.Fade);
        head.Begin();
        foot.Begin();
        (_dragPlus, _isKMoving) = (true, false);
        onBeginDragEngineEvent?.Raise(e);
    }

    public override void OnDrag(PointerEvent e)
    {
        base.OnDrag(e);
        onDragEngineEvent?.Raise(e);
    }

    public override void OnEndDrag(PointerEvent e)
    {
        base.OnEndDrag(e);
        (_dragPlus, _isKMoving) = (false, true);
        head.Fade = StartRoutine(alphaFade(head));
        foot.Fade = StartRoutine(alphaFade(foot));
        onEndDragEngineEvent?.Raise(e);
    }

    protected override void OnCreate() => updateTipInit();

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (_dragPlus && Horizontal != Vertical && Content is { } content) ShowPull(content);
        if (!_isKMoving || Velocity.Length() > AtRest) return;
        _isKMoving = false;
        head.Finish();
        foot.Finish();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onBeginDragEngineEvent?.Clear();
        onDragEngineEvent?.Clear();
        onEndDragEngineEvent?.Clear();
        head.Forget();
        foot.Forget();
    }

    private static UiRect? Copy(Node? template)
    {
        if (template == null || template.Get<UiRect>() == null) return null;
        var copy = template.Clone();
        copy.Name = template.Name;
        return copy.Get<UiRect>();
    }

    private void ShowPull(UiRect content)
    {
        var scrolled = Axis == 0 ? -content.AnchoredPosition.X : content.AnchoredPosition.Y;
        var hidden = Math.Max(0, content.Rect.Size[Axis] - UiRect.Rect.Size[Axis]);
        if (scrolled < 0 && head.Pull(-scrolled / _updateTipApplyThreshold[Axis])) foot.Disarm();
        else if (scrolled > hidden && foot.Pull((scrolled - hidden) / _updateTipApplyThreshold[Axis])) head.Disarm();
    }

    private IEnumerator alphaFade(Tip tip)
    {
        while (tip.Group is { Alpha: > 0 } group && group != null)
        {
            yield return Wait.EndOfFrame;
            if (group != null) group.Alpha -= Clock.Delta / TipFadeDuration;
        }
    }
}
