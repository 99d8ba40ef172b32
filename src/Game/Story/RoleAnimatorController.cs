namespace Game.Story;

/// <summary>
/// Plays a figure's clips by name. The figures' animator takes the number of a clip in one parameter; the animation table
/// gives the numbers.
/// </summary>
public sealed partial class RoleAnimatorController : Component
{
    private const string parametersName = "state", Stand = "stand_1", Idle = "idle_1";

    /// <summary>How far a clip must be before a queued one follows.</summary>
    private const float NearEnd = 0.9f;

    /// <summary>The scripts hear of clips that were played with an end call.</summary>
    public static PlayAnimatorEndCallBack? playAnimatorEndCallBack;

    private string curName = "", endName = "", queuedAfter = "", queued = "";
    private bool isEndCall;
    private float endCallTime, timerAdd;
    private int queuedAfterIndex;

    public static string ParametersName => parametersName;

    public Animator? animator { get; private set; }

    /// <summary>The wrapper of a model, with its present clip forgotten.</summary>
    public static RoleAnimatorController GetOrCreateAnimatorController(Node obj, bool updateAni)
    {
        var controller = obj.Get<RoleAnimatorController>();
        if (controller == null)
        {
            controller = obj.Add<RoleAnimatorController>();
            if (!obj.ActiveInScene) controller.HandInit();
        }
        else if (updateAni) controller.UpdateAnimator();
        controller.curName = "";
        controller.Enabled = true;
        return controller;
    }

    public static RoleAnimatorController GetOrCreateAnimatorController(Transform obj, bool updateAni) => GetOrCreateAnimatorController(obj.Node, updateAni);

    /// <summary>The clip that was started last.</summary>
    public string getNowPlayName() => curName;

    /// <summary>The clip that runs starts again, except the ready stance. With <paramref name="endCall"/> the scripts hear of its end.</summary>
    public void Play(string name, bool endCall)
    {
        if (!ClipIndexDic.ContainsKey(name) || animationTime is null) return;
        if (!animationTime.ContainsKey(name)) name = name switch { Stand => Idle, Idle => Stand, _ => "" };
        if (!animationTime.TryGetValue(name, out var length) || animator == null) return;
        if (name == curName)
        {
            if (name != Stand && animator.GetCurrent(0).IsNamed(name)) animator.Play(name, -1, 0);
            return;
        }
        if (!FindIndex(name, out var index)) return;
        EndTransition(animator);
        animator.Enabled = true;
        if (isEndCall) TellEnd();
        (isEndCall, endCallTime, timerAdd) = (endCall, length, 0);
        curName = endName = name;
        animator.SetParameter(parametersName, index);
    }

    /// <summary>Also when it is the present clip.</summary>
    public void PlayForce(string name, bool endCall)
    {
        curName = "";
        Play(name, endCall);
    }

    /// <summary>Plays a clip as soon as another one is nearly over, unless a third one comes in between.</summary>
    public void Queue(string preName, string queueName)
    {
        if (!ClipIndexDic.ContainsKey(queueName) || animator == null || queueName == curName || queued.Length > 0) return;
        if (!FindIndex(preName, out queuedAfterIndex)) return;
        (queuedAfter, queued) = (preName, queueName);
        animator.Enabled = true;
    }

    public void Pause()
    {
        if (animator != null) animator.Speed = 0;
    }

    public void Resume(float speed)
    {
        if (animator == null) return;
        animator.Enabled = true;
        animator.Speed = speed;
    }

    public void Stop()
    {
        if (animator != null) animator.Enabled = false;
    }

    /// <summary>What its creation does, for a model that sleeps.</summary>
    public void HandInit()
    {
        if (animator == null) UpdateAnimator();
        Init();
    }

    protected override void OnCreate() => HandInit();

    protected override void OnUpdate()
    {
        if (queued.Length > 0) FollowQueue();
        if (!isEndCall) return;
        timerAdd += Clock.Delta;
        if (endCallTime <= timerAdd) TellEnd();
    }

    private void FollowQueue()
    {
        var next = queued;
        if (animator == null || animator.GetParameter(parametersName) != queuedAfterIndex)
        {
            queued = "";
            return;
        }
        var now = animator.GetCurrent(0);
        if (!now.IsNamed(queuedAfter) || now.Time < NearEnd) return;
        queued = "";
        Play(next, false);
    }

    private void TellEnd()
    {
        (isEndCall, timerAdd) = (false, 0);
        playAnimatorEndCallBack?.Invoke(Node.InstanceId, endName);
    }

    private bool FindIndex(string name, out int index)
    {
        if (ClipIndexDic.TryGetValue(name, out index)) return true;
        GameConsole.Error($"{TableName} has no '{name}'", this);
        return false;
    }

    /// <summary>The next clip fades from the one that was to come, not from a mixture.</summary>
    private static void EndTransition(Animator animator)
    {
        var (now, next) = (animator.GetCurrent(0), animator.GetNext(0));
        if (now.Length <= 0 || next.Length <= 0) return;
        animator.Play(now.Hash, 0, 1);
        animator.Advance(0);
        animator.Play(next.Hash, 0, next.Time);
        animator.Advance(0);
    }
}
