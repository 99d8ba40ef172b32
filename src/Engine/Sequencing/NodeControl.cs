namespace Engine.Sequencing;

/// <summary>What becomes of a node's switch after the clip; <see cref="Revert"/>: as it was before.</summary>
public enum AfterClip { Active, Inactive, Revert }

/// <summary>Switches a node on for the time of a clip, and hands that time to what takes it below.</summary>
public sealed class NodeControl(Node node, bool setActive, AfterClip after, bool passTime) : SequenceBehaviour
{
    private readonly List<ITimeControl> timed = [];
    private bool wasActive;

    public override void OnPlay()
    {
        if (node == null) return;
        wasActive = node.Active;
        if (setActive) node.Active = true;
        if (passTime) node.GetAll(timed, Reach.Below);
        foreach (var control in timed) control.OnTimeStart();
    }

    public override void OnFrame(double time)
    {
        foreach (var control in timed)
            if (!EngineObject.IsNull(control)) control.SetTime(time);
    }

    public override void OnStop()
    {
        foreach (var control in timed)
            if (!EngineObject.IsNull(control)) control.OnTimeStop();
        timed.Clear();
        if (setActive && node != null) node.Active = after == AfterClip.Active || after == AfterClip.Revert && wasActive;
    }
}
