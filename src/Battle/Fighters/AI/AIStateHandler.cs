/// <summary>Does something at most once in an interval of battle time, when a condition holds.</summary>
public sealed class AIStateHandler(CallbackBool? checkCondition, CallBack onDoHandler, double interval, double initialise)
{
    public BattleScene Scene = null!; // set by the AI that takes it

    private double mLastTime = initialise;

    public double Interval { get; } = interval;

    /// <summary>A refused run waits for the whole interval too.</summary>
    public void OnUpdate()
    {
        if (!BattleUtils.GreaterEqual(Scene.Time - mLastTime, Interval)) return;
        mLastTime = Scene.Time;
        OnHandler();
    }

    private void OnHandler()
    {
        if (checkCondition == null || checkCondition()) onDoHandler();
    }
}
