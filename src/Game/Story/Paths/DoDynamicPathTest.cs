/*
 * Plays the steps below this node one after another on Go. Run turns the model, finds its animator
 * and calls Play with 0; each step's end callback calls Play with the next number, until the
 * number equals the count of steps.
 */
namespace Game.Story.Paths;

/// <summary>For authors: leads a model along all steps below its node.</summary>
public sealed class DoDynamicPathTest : Component
{
    private const float CrossFadeShare = 0.1f;

    public Transform? Go;
    public Vector3 Rot;
    public string AniNameAction = "Jump_d";
    public string AniNameIdle = "Idle";
    public float Duration;
    public float WaitTime;

    private Animator? animator;

    public void Run()
    {
        if (Go == null)
        {
            GameConsole.Error("跳跃物体不存在", this);
            return;
        }
        Go.LocalEuler = Rot;
        animator = Go.Node.Get<Animator>(Reach.Below);
        PlayAnim(AniNameIdle);
        Play(Node.GetAll<DoDynamicPath>(Reach.Below), 0);
    }

    public float GetAnimationClipLength(string name) => animator.GetAnimationClipLength(name);

    private void Play(DoDynamicPath[] steps, int number)
    {
        // With no steps at all this is true at once, and the run completes without any movement.
        if (number == steps.Length)
        {
            GameConsole.Info("Complete");
            PlayAnim(AniNameIdle);
            return;
        }
        if (number > 0) PlayAnim(AniNameAction);
        var step = steps[number];
        // The three phases get their own clips: with the default name, Jump_d_1 while making
        // ready, Jump_d_2 on the move and Jump_d_3 while waiting. PlayStep runs the first of them
        // immediately, so the actions are set before it.
        step.SetActions(() => PlayAnim(AniNameAction + "_1"), () => PlayAnim(AniNameAction + "_2"), () => PlayAnim(AniNameAction + "_3"));
        step.SetTotalCompleteCallBack(() => Play(steps, number + 1));
        step.PlayStep(Go!);
    }

    private void PlayAnim(string clip)
    {
        GameConsole.Info("PlayAnim         " + clip);
        if (animator != null) animator.CrossFade(clip, CrossFadeShare);
    }
}
