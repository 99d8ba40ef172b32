namespace Game.Effects.Small;

/// <summary>Turns its node as a camera is turned, so that it always faces the player.</summary>
public sealed class LookAtTarget : Component
{
    private Transform? mTargrt, mMoveTrans;

    public void SetData(Transform? target, Transform? moveTrans) => (mTargrt, mMoveTrans) = (target, moveTrans);

    /// <summary>The direction in degrees, seen from behind.</summary>
    public void SetOriented(float value) => Transform.Euler = Transform.Euler with { Y = value + 180 };

    protected override void OnUpdate()
    {
        if (mTargrt != null) Transform.Rotation = mTargrt.Rotation;
    }
}
