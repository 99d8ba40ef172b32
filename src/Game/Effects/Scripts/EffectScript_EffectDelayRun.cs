/*
 * Hides the children of the node when enabled and shows them once DelayTime is over. OnUpdate
 * hands the step, scaled by Speed, to the public Update unless Pause is set. Enabling the
 * component again starts the wait anew.
 */
namespace Game.Effects.Scripts;

/// <summary>Shows the children of its node after a while.</summary>
public sealed class EffectScript_EffectDelayRun : Component
{
    public float DelayTime;
    public float Speed = 1;

    private float _timePassed;
    private bool _isEnable;

    /// <summary>The time stands still.</summary>
    public bool Pause { get; set; }

    /// <summary>0 keeps the children hidden.</summary>
    public void SetSpeed(float Speed) => this.Speed = Speed;

    public void Update(float tpf)
    {
        if (_isEnable) return;
        _timePassed += tpf;
        // The time must pass DelayTime, not just reach it, so even a delay of 0 needs one step
        // above 0.
        if (DelayTime >= _timePassed) return;
        _isEnable = true;
        Show(true);
    }

    protected override void OnEnable()
    {
        (_timePassed, _isEnable) = (0, false);
        Show(false);
    }

    protected override void OnUpdate()
    {
        if (!Pause) Update(Clock.Delta * Speed);
    }

    private void Show(bool on)
    {
        for (var i = 0; i < Transform.ChildCount; i++) Transform.Child(i).Node.Active = on;
    }
}
