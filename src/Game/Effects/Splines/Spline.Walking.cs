using System.Collections;

namespace FrameWork.module;

// Moving along the way at an even speed.
public sealed partial class Spline
{
    /// <summary>More turns within one frame would show nothing more.</summary>
    private const int MostTurns = 2;

    /// <summary>Slower than this a curve says nothing about the way ahead: its handle lies on the knot.</summary>
    private const float Standstill = 0.001f;

    /// <summary>The place after moving for a while; <paramref name="direction"/> 1 leads to the end, -1 to the start.</summary>
    public float GetProgressAtSpeed(float currProgress, float velocity, float deltaTime, int direction = 1)
    {
        var (isForward, distance, share) = (direction == 1, velocity * deltaTime, 1f / curveCount);
        var speed = GetVelocity(currProgress).Length();
        if (speed < Standstill) return GetArcLengthParameter(GetArcLength(0, currProgress) + (isForward ? distance : -distance), Epsilon);
        var next = currProgress + share * (distance / speed) * (isForward ? 1 : -1);
        if (isForward ? next >= 1 : next <= 0) return isForward ? 1 : 0;
        if (isForward ? currProgress % share <= next % share : currProgress % share >= next % share) return next;

        // the rest of the step, behind a knot, goes at the speed of the next curve
        var knot = (int)((isForward ? next : currProgress) / share);
        var border = share * knot;
        var spent = Math.Clamp((border - currProgress) / (next - currProgress), 0, 1);
        var beyond = isForward ? GetVelocity(knot, knot + 1, 0) : GetVelocity(knot - 1, knot, 1);
        if (beyond.Length() < Standstill) return border;
        return border + share * ((1 - spent) * distance / beyond.Length()) * (isForward ? 1 : -1);
    }

    public float GetProgressAtSpeedByTime(float currProgress, float velocity, int direction = 1) =>
        GetProgressAtSpeed(currProgress, velocity, Clock.Delta, direction);

    public float GetProgressAtSpeedByFixTime(float currProgress, float velocity, int direction = 1) =>
        GetProgressAtSpeed(currProgress, velocity, Clock.FixedStep, direction);

    /// <summary>A routine that leads something from knot to knot.</summary>
    public IEnumerator WalkAtSpeed(int startIndex, int endIndex, float velocity, Transform? transform = null, SplineWalkerMode mode = SplineWalkerMode.Once,
        bool lookForward = true, WalkCompleteFunction? completeFunction = null, WalkUpdateFunction? updateFunction = null)
    {
        float start = startIndex / (float)curveCount, end = endIndex / (float)curveCount, progress = start, limit = end;
        yield return null;
        for (int direction = endIndex > startIndex ? 1 : -1, turns = 0; ;)
        {
            progress = GetProgressAtSpeed(progress, velocity, Clock.Delta, direction);
            if ((direction == 1 ? progress >= limit : progress <= limit) && turns++ < MostTurns)
            {
                if (mode == SplineWalkerMode.Once)
                {
                    completeFunction?.Invoke();
                    yield break;
                }
                if (mode == SplineWalkerMode.Loop) progress -= limit - start;
                else (direction, limit) = (-direction, limit == end ? start : end);
                continue;
            }
            turns = 0;
            var position = GetPoint(progress);
            if (transform != null)
            {
                transform.Position = position;
                if (lookForward) transform.LookAt(position + GetDirection(progress));
            }
            updateFunction?.Invoke(position, progress);
            yield return null;
        }
    }

    /// <summary>The same in a given time.</summary>
    public IEnumerator WalkDuration(int startIndex, int endIndex, float duration, Transform? transform, SplineWalkerMode mode = SplineWalkerMode.Once,
        bool lookForward = true, WalkCompleteFunction? completeFunction = null, WalkUpdateFunction? updateFunction = null) =>
        WalkAtSpeed(startIndex, endIndex, GetArcLengthBetweenKnots(startIndex, endIndex) / duration, transform, mode, lookForward, completeFunction, updateFunction);
}
