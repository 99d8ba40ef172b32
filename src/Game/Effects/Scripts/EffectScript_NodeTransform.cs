/*
 * Shifts, turns and scales its node in each fixed step, with Position, EulerAngles and Scale as
 * rates.
 */
namespace Game.Effects.Scripts;

/// <summary>Lets its node drift, turn and grow.</summary>
public sealed class EffectScript_NodeTransform : Component
{
    public float Speed = 10;

    /// <summary>Over the real seconds since the start.</summary>
    public Curve WeightCurve = new();
    public Vector3 Position;
    public Vector3 EulerAngles;
    public Vector3 Scale;

    private double startTime;

    protected override void OnCreate() => startTime = Clock.RealNow;

    protected override void OnFixedStep()
    {
        // One share serves all three changes. A weight of 1, a Speed of 10 and a step of 0.02 give
        // 0.2, so a Position of 1 moves the node by 0.2.
        var share = WeightCurve.Evaluate((float)(Clock.RealNow - startTime)) * Speed * Clock.Delta;
        Transform.LocalPosition += Position * share;
        Transform.LocalRotation *= Rotations.FromEuler(EulerAngles * share);
        Transform.LocalScale += Scale * share;
    }
}
