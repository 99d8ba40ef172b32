namespace Game.Script.Helpers;

public static class AnimatorExtends
{
    /// <summary>In seconds; 0 when the animator has no clip of exactly that name.</summary>
    public static float GetAnimationClipLength(this Animator? animator, string? name)
    {
        if (animator == null || string.IsNullOrEmpty(name) || animator.Controller == null) return 0;
        return animator.Controller.Clips.FirstOrDefault(clip => clip != null && clip.Name == name)?.Length ?? 0;
    }
}
