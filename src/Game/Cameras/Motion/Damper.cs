namespace Game.Cameras.Motion;

/// <summary>Closes gaps softly, at any frame rate alike: after the damping time 99 of 100 parts are closed.</summary>
public static class Damper
{
    private const float Epsilon = 0.0001f, kNegligibleResidual = 0.01f;

    public static float DecayConstant(float time, float residual) => MathF.Log(1 / residual) / time;

    public static float Decay(float initial, float decayConstant, float deltaTime) => initial / MathF.Exp(decayConstant * deltaTime);

    /// <summary>The part of the gap to close in this step.</summary>
    public static float Damp(float initial, float dampTime, float deltaTime)
    {
        if (dampTime < Epsilon || Math.Abs(initial) < Epsilon) return initial;
        if (deltaTime < Epsilon) return 0;
        return initial - Decay(initial, DecayConstant(dampTime, kNegligibleResidual), deltaTime);
    }

    public static Vector3 Damp(Vector3 initial, float dampTime, float deltaTime) => Damp(initial, new Vector3(dampTime), deltaTime);

    public static Vector3 Damp(Vector3 initial, Vector3 dampTime, float deltaTime) => new(
        Damp(initial.X, dampTime.X, deltaTime),
        Damp(initial.Y, dampTime.Y, deltaTime),
        Damp(initial.Z, dampTime.Z, deltaTime));
}
