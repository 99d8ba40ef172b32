/// <summary>The record of a fire order. Running it changes nothing.</summary>
public sealed class UseFireCmd : BattleCommandHandler
{
    public long ExecutorUid { get; set; }

    public long SkillSid { get; set; }

    public long TargetUid { get; set; }

    public QVVector3d TargetPos { get; set; }

    public long AuthorUid { get; set; }

    public override void Do(BattleScene scene)
    {
    }
}
