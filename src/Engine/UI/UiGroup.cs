namespace Engine.UI;

/// <summary>Dims, disables or opens to the pointer everything below it. Values of nested groups add up.</summary>
public sealed class UiGroup : UiComponent, IRaycastFilter
{
    private float alpha = 1;
    private bool interactable = true;

    [Stored]
    public float Alpha
    {
        get => alpha;
        set => alpha = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    }

    /// <summary>Off: controls below look disabled and stay in the way.</summary>
    [Stored]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            TellControls();
        }
    }

    /// <summary>Off: pointers go through.</summary>
    [Stored] public bool BlocksRaycasts { get; set; } = true;

    public bool IsRaycastLocationValid(Vector2 screen, Camera? camera) => BlocksRaycasts;

    /// <summary>The nearest enabled group, from this place upward.</summary>
    internal static UiGroup? Above(Transform? from)
    {
        for (var at = from; at is not null; at = at.ParentOrNull)
        {
            if (at.Node.Get<UiGroup>() is { IsEnding: false, Enabled: true } group) return group;
        }
        return null;
    }

    /// <summary>The product of this group and all above.</summary>
    internal static float AlphaOf(UiGroup? group)
    {
        var product = 1f;
        for (; group is not null; group = group.outer) product *= group.alpha;
        return product;
    }

    internal static bool IsOpen(Transform from)
    {
        for (var group = Above(from); group is not null; group = Above(group.Transform.ParentOrNull))
        {
            if (!group.interactable) return false;
        }
        return true;
    }

    private UiGroup? outer;

    protected override void OnEnable() => Changed();

    protected override void OnDisable() => Changed();

    public override void ParentChanged() => Changed();

    private void Changed()
    {
        outer = Above(Transform.ParentOrNull);
        if (Node.ActiveInScene)
        {
            // Groups below may have another neighbour above now.
            var below = Lists<UiGroup>.Take();
            Node.GetAll(below, Reach.Below);
            foreach (var group in below) group.outer = Above(group.Transform.ParentOrNull);
            Lists<UiGroup>.Return(below);
        }
        Canvas.OrderChangedBelow(Transform);
        TellControls();
    }

    private void TellControls()
    {
        var controls = Lists<Control>.Take();
        Node.GetAll(controls, Reach.Below);
        foreach (var control in controls) control.Refresh();
        Lists<Control>.Return(controls);
    }
}
