using System.Collections;

namespace VantaSpace;

/// <summary>Calls after a while of real time, once or again and again.</summary>
internal static class RealTimer
{
    public static Routine Start(float seconds, bool isRepeated, Action tick) => VantaTimmer.Instance.StartRoutine(Run(seconds, isRepeated, tick));

    public static void Cancel(Routine? timer) => VantaTimmer.Instance.StopRoutine(timer);

    private static IEnumerator Run(float seconds, bool isRepeated, Action tick)
    {
        do
        {
            yield return Wait.RealSeconds(seconds);
            try
            {
                tick();
            }
            catch (Exception e)
            {
                GameConsole.Error($"A timer of the update library: {e}");
            }
        }
        while (isRepeated);
    }
}
