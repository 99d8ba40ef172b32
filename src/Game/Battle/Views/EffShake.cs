/// <summary>Shakes the camera whenever it is switched on, as the source beside it says.</summary>
public sealed class EffShake : Component
{
    private ImpulseSource? ShakeInpulse;

    public void Trigger()
    {
        ShakeInpulse = Node.Get<ImpulseSource>();
        if (ShakeInpulse != null) ShakeInpulse.Generate();
    }

    protected override void OnEnable() => Trigger();
}
