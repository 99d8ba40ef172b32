using ProtoBuf;

/// <summary>Switches the automatic use of a joint skill.</summary>
[ProtoContract]
public sealed class WebSetAutoGhostSkillCmd : Extensible
{
    [ProtoMember(1)]
    public WebBattleCommand Frame { get; set; } = null!; // every writer fills it

    [ProtoMember(2, IsRequired = true)]
    public ulong GhostIndex { get; set; }

    /// <summary>Given by the start of the battle, not by the player.</summary>
    [ProtoMember(3, IsRequired = true)]
    public bool IsInit { get; set; }

    /// <summary>1 is on, any other but 0 is off, 0 changes nothing.</summary>
    [ProtoMember(4, IsRequired = true)]
    public ulong IsAuto { get; set; }

    [ProtoMember(5)]
    public long Order { get; set; }

    [ProtoMember(6, IsRequired = true)]
    public uint TeamType { get; set; }
}
