using System.Collections.Concurrent;
using System.Diagnostics;

namespace Engine.Loop;

/// <summary>Runs the phases of each frame. Nothing else drives time.</summary>
public static class FrameLoop
{
    private static readonly List<(int Order, Action Step)>[] Steps = [.. Enum.GetValues<FramePhase>().Select(_ => new List<(int, Action)>())];
    private static readonly ConcurrentQueue<Action> Posted = new();
    private static IWindow? window;

    /// <summary>Counts the worlds that have begun: static state of an older one is void.</summary>
    public static int World { get; private set; }

    /// <summary>Another process has ended for this one.</summary>
    public static bool IsFreshProcess { get; private set; }

    /// <summary>The program is to go on in another process, with the same switches.</summary>
    public static bool WantsFreshProcess { get; private set; }

    /// <summary>Begins a fresh, empty world.</summary>
    public static void Start(IWindow newWindow, StartSettings settings)
    {
        if (window is not null) Stop();
        Clear();
        World++;
        window = newWindow;
        (IsFreshProcess, WantsFreshProcess) = (settings.IsFreshProcess, false);
        Clock.Start(settings.Time);
        Application.Start(newWindow, settings);
    }

    /// <summary>Frames at the target rate until the application quits; gives its exit code.</summary>
    public static int Run()
    {
        Boundary.Call("The first scene", Scene.Change);
        var due = Stopwatch.GetTimestamp();
        while (!Application.WantsToQuit)
        {
            if (Application.IsResting)
            {
                window!.CollectEvents();
                Application.FollowWindow();
                Thread.Sleep(10);
                continue;
            }
            RunFrame();
            WaitForNext(ref due);
        }
        Stop();
        return Application.ExitCode;
    }

    /// <summary>After this frame.</summary>
    public static void EndForFreshProcess()
    {
        WantsFreshProcess = true;
        Application.Quit();
    }

    /// <summary>Exactly one frame.</summary>
    public static void RunFrame()
    {
        if (window is null) throw new InvalidOperationException("The frame loop has not been started");
        Clock.BeginFrame();

        window.CollectEvents();
        Application.FollowWindow();
        RunSteps(FramePhase.Input);
        RunPosted();
        FrameHooks.StartPass();

        RunFixedSteps();

        FrameHooks.StartPass();
        FrameHooks.Update.Prepare();
        FrameHooks.Update.Run();
        RunSteps(FramePhase.Update);

        Routines.Resume(WaitKind.Frame);
        Tweens.Advance();
        RunSteps(FramePhase.Resume);

        FrameHooks.StartPass();
        FrameHooks.LateUpdate.Prepare();
        FrameHooks.LateUpdate.Run();
        RunSteps(FramePhase.LateUpdate);

        RunSteps(FramePhase.Canvas);
        RunSteps(FramePhase.Draw);

        RunSteps(FramePhase.Finish);
        Routines.Resume(WaitKind.EndOfFrame);
        Destruction.Run();
        Boundary.Call("The change of the scene", Scene.Change);
        Preferences.SaveSometimes();
        Preferences.Refresh();
    }

    /// <summary>Ends the world in order: listeners first, then all nodes.</summary>
    public static void Stop()
    {
        if (window is null) return;
        Application.Leave();
        Scene.Clear();
        Preferences.Save();
        Clear();
        window = null;
    }

    /// <summary>Calls an engine area in every frame until the end; lower orders first.</summary>
    public static void Attach(FramePhase phase, int order, Action step)
    {
        var steps = Steps[(int)phase];
        var place = steps.Count;
        while (place > 0 && steps[place - 1].Order > order) place--;
        steps.Insert(place, (order, step));
    }

    /// <summary>From any thread: calls on the main thread, early in the next frame.</summary>
    public static void Post(Action call) => Posted.Enqueue(call);

    private static void RunFixedSteps()
    {
        FrameHooks.FixedStep.Prepare();
        for (var done = 0; Clock.NextStep(done); done++)
        {
            FrameHooks.FixedStep.Run();
            RunSteps(FramePhase.FixedStep);
            Routines.Resume(WaitKind.FixedStep);
        }
        Clock.EndSteps();
    }

    private static void RunSteps(FramePhase phase)
    {
        var steps = Steps[(int)phase];
        for (var i = 0; i < steps.Count; i++) Boundary.Call("A step of the frame", steps[i].Step);
    }

    private static void RunPosted()
    {
        for (var left = Posted.Count; left > 0 && Posted.TryDequeue(out var call); left--) Boundary.Call("A posted call", call);
    }

    private static void WaitForNext(ref long due)
    {
        var period = (long)(Stopwatch.Frequency * (LoadingCover.IsUp ? LoadingCover.Period : Clock.Period));
        due += period;
        var now = Stopwatch.GetTimestamp();
        if (now > due + period)
        {
            due = now;
            return;
        }
        if (due > now) Thread.Sleep(TimeSpan.FromSeconds((double)(due - now) / Stopwatch.Frequency));
    }

    private static void Clear()
    {
        foreach (var steps in Steps) steps.Clear();
        Posted.Clear();
        Routines.Clear();
        Tweens.Clear();
        FrameHooks.Clear();
        Destruction.Clear();
        LoadingCover.Reset();
    }
}
