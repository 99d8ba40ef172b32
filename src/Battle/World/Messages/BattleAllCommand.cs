using ProtoBuf;

/// <summary>The commands that the player gave in one battle, each list in the order of the orders.</summary>
[ProtoContract]
public sealed class BattleAllCommand : Extensible
{
    [ProtoMember(1)]
    public List<WebSetAutoGhostSkillCmd> AutoGhostSkillCmd { get; } = [];

    [ProtoMember(2)]
    public List<WebSetAutoSkillCmd> AutoSkillCmd { get; } = [];

    [ProtoMember(3)]
    public List<WebUseSkillCmd> SkillCmd { get; } = [];
}
