/*
 * Carries one cast as numbered protobuf fields, with its frame and both points as nested messages.
 */
using ProtoBuf;

/// <summary>One cast.</summary>
[ProtoContract]
public sealed class WebUseSkillCmd : Extensible
{
    [ProtoMember(1)]
    public WebBattleCommand Frame { get; set; } = null!; // every writer fills it

    /// <summary>
    /// Required, here and below, means written even when the value is 0 or false.
    /// </summary>
    [ProtoMember(2, IsRequired = true)]
    public ulong ExecutorUid { get; set; }

    [ProtoMember(3, IsRequired = true)]
    public ulong SkillSid { get; set; }

    [ProtoMember(4, IsRequired = true)]
    public ulong TargetUid { get; set; }

    /// <summary>
    /// A message read without this field leaves it null, despite the non-null type.
    /// </summary>
    [ProtoMember(5)]
    public BattlePoint TargetPos { get; set; } = null!; // every writer fills it

    [ProtoMember(6)]
    public BattlePoint OrginPos { get; set; } = null!; // every writer fills it

    [ProtoMember(7, IsRequired = true)]
    public bool IsAuto { get; set; }

    [ProtoMember(8, IsRequired = true)]
    public bool IsMasterSkill { get; set; }
}
