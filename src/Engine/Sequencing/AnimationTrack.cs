/*
 * Turns the clips of a track into a pose laid over the bound animator. Create takes the object
 * under the track's name, either an animator or a node with one, and gives null without it. Its
 * Mix notes the sequence time in each frame and sets itself as the animator's Over; MixInto later
 * blends the clips for that time.
 */
namespace Engine.Sequencing;

/// <summary>Clips on the animator that is bound to the track, over its controller. Where two overlap, one fades into the other.</summary>
public sealed class AnimationTrack : SequenceTrack
{
    public override SequenceBehaviour? Create(Director director)
    {
        var bound = director.GetReference(Name);
        var animator = bound is Node node ? node.Get<Animator>() : bound as Animator;
        return animator == null ? null : new Mix(animator, Clips);
    }

    private sealed class Mix(Animator animator, List<SequenceClip> clips) : SequenceBehaviour, IPose
    {
        private double now;

        public override void OnFrame(double time)
        {
            now = time;
            animator.Over = this;
        }

        public override void OnDestroy()
        {
            // Another track may have taken the animator since, and its pose must stay.
            if (ReferenceEquals(animator.Over, this)) animator.Over = null;
        }

        public void MixInto(Rig rig)
        {
            double busyUntil = 0;
            foreach (var clip in clips)
            {
                if (clip is not AnimationTrackClip { Animation: { } animation } || animation == null || now < clip.Start || now > clip.EndTime) continue;
                // With one clip ending at 5 and the next starting at 3, the next has a share of
                // 0.5 at 4 and of 1 from 5 on. The fade goes by list order.
                var share = clip.Start >= busyUntil ? 1 : (float)Math.Min((now - clip.Start) / (busyUntil - clip.Start), 1);
                rig.Mix(rig.Bind(animation), PlayedState.MomentOf(animation, clip.TimeAt(now)), share, 1);
                busyUntil = clip.EndTime;
            }
        }
    }
}

public sealed class AnimationTrackClip : SequenceClip
{
    [Stored] public AnimationClip? Animation { get; set; }

    /// <summary>The track moves the animator.</summary>
    public override SequenceBehaviour? Create(Director director) => null;
}
