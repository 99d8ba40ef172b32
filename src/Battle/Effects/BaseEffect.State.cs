public abstract partial class BaseEffect
{
    /// <summary>
    /// Writes the values that change while the effect runs, each under a fixed name. Fields, looked
    /// up by the runtime type, comes last.
    /// </summary>
    public override void WriteState(StateWriter writer)
    {
        writer.Write("row", AloneSid);
        writer.Write("author", AuthorUid);
        writer.Write("stacks", OverlayCount);
        writer.Write("begun", IsBegin);
        writer.Write("begin", BeginTime);
        writer.Write("stacked", OverlayTime);
        writer.Write("tick", LastEffectTime);
        writer.Write("paused", PauseTime);
        writer.Write("passed", StillPassTime);
        writer.Write("uses", TriggerCount);
        writer.Write("more uses", ExtraCanTriggerCount);
        writer.Write("over limit", ExtraOverLimitCount);
        // The running copy, which SetLastParameter changes; the begin and initial copies are not
        // named here.
        writer.Write("last", LastParameter);
        writer.Write("frozen", FreezeBuffLife);
        writer.Write("frozen since", FreezeBuffBeginTime);
        Fields.Write(this, writer);
    }
}
