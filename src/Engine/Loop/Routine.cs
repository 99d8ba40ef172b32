/*
 * Runs a stack of nested enumerators, the innermost on top, from one wait to the next. GoOn
 * repeats Step until a wait is recorded or the routine is done. The owning list asks IsReady in
 * each pass and calls GoOn if it agrees. Stop, an exception or an empty stack ends the routine,
 * and CleanUp disposes the enumerators still left.
 */
using System.Collections;

namespace Engine.Loop;

/// <summary>A method of a component that goes on over several frames.</summary>
public sealed class Routine : IWaitable
{
    private readonly Component owner;
    private readonly Stack<IEnumerator> steps = new();
    private WaitKind wait;
    private double due;
    private int frame;
    private IWaitable? awaited;
    private bool isRunning;

    internal Routine(Component owner, IEnumerator first)
    {
        this.owner = owner;
        steps.Push(first);
    }

    /// <summary>Ended by itself, by an error or from outside.</summary>
    public bool IsDone { get; private set; }

    internal Component Owner => owner;

    internal void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        // During GoOn an enumerator may be executing and must not be disposed under itself, so
        // GoOn cleans up once the step has returned.
        if (!isRunning) CleanUp();
    }

    /// <summary>
    /// The frame check holds a timed wait back for the rest of its frame: Seconds(0) yielded in
    /// frame 10 is ready in frame 11. FixedStep and EndOfFrame waits only have to match their pass.
    /// </summary>
    internal bool IsReady(WaitKind pass) => !IsDone && !isRunning && pass switch
    {
        WaitKind.Frame => wait switch
        {
            WaitKind.Frame => Clock.Frame > frame,
            WaitKind.GameTime => Clock.Frame > frame && Clock.Now >= due,
            WaitKind.RealTime => Clock.Frame > frame && Clock.FrameRealNow >= due,
            WaitKind.Waitable => IsAwaitedDone(),
            _ => false,
        },
        _ => wait == pass,
    };

    private bool IsAwaitedDone()
    {
        // An awaited object that throws ends this routine alone, not the pass over all of them.
        try
        {
            return awaited!.IsDone;
        }
        catch (Exception e)
        {
            Fail(e);
            return false;
        }
    }

    /// <summary>Up to the next wait.</summary>
    internal void GoOn()
    {
        isRunning = true;
        awaited = null;
        try
        {
            while (!IsDone && !Step()) { }
        }
        catch (Exception e)
        {
            Fail(e);
        }
        isRunning = false;
        if (IsDone) CleanUp();
    }

    private void Fail(Exception e)
    {
        GameConsole.Error($"{owner.GetType().Name}, a routine on {Boundary.PathOf(owner)}: {e}", owner);
        Stop();
    }

    /// <summary>True when there is something to wait for.</summary>
    private bool Step()
    {
        if (!steps.Peek().MoveNext())
        {
            Dispose(steps.Pop());
            // A finished inner enumerator leaves the outer one on the stack, which goes on within
            // the same GoOn. The |= keeps a Stop made during the last MoveNext.
            IsDone |= steps.Count == 0;
            return IsDone;
        }
        switch (steps.Peek().Current)
        {
            case Wait fixedWait:
                WaitFor(fixedWait);
                return true;
            case IWaitable waitable:
                awaited = waitable;
                wait = WaitKind.Waitable;
                // Something already done costs no frame, as false keeps the loop in GoOn running.
                return !waitable.IsDone;
            case IEnumerator inner:
                steps.Push(inner);
                return false;
            // Null and any other value wait for the next frame.
            default:
                wait = WaitKind.Frame;
                frame = Clock.Frame;
                return true;
        }
    }

    private void WaitFor(Wait next)
    {
        wait = next.Kind;
        frame = Clock.Frame;
        due = next.Length - Clock.Tolerance + (next.Kind == WaitKind.RealTime ? Clock.FrameRealNow : Clock.Now);
    }

    /// <summary>The finally blocks run, the innermost first.</summary>
    private void CleanUp()
    {
        while (steps.TryPop(out var step))
        {
            // Caught one by one, so that a failing finally block does not keep the outer ones from
            // running.
            try
            {
                Dispose(step);
            }
            catch (Exception e)
            {
                GameConsole.Error($"{owner.GetType().Name}, the end of a routine on {Boundary.PathOf(owner)}: {e}", owner);
            }
        }
    }

    private static void Dispose(IEnumerator step) => (step as IDisposable)?.Dispose();
}
