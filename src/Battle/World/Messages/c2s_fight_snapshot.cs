using ProtoBuf;

/// <summary>The state of a battle in one frame.</summary>
[ProtoContract]
public sealed class c2s_fight_snapshot : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint frame { get; set; }

    [ProtoMember(2)]
    public string? md5 { get; set; }

    /// <summary>An i_fight_snapshot_battle.</summary>
    [ProtoMember(3)]
    public byte[]? info { get; set; }
}
