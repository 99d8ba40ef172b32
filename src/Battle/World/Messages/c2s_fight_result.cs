/*
 * Carries the outcome of a battle, with fight_cmd as raw bytes that the serializer passes through
 * unparsed.
 */
using ProtoBuf;

/// <summary>A finished battle.</summary>
[ProtoContract]
public sealed class c2s_fight_result : Extensible
{
    [ProtoMember(1)]
    public string? md5 { get; set; }

    /// <summary>
    /// An empty list writes nothing, so empty and absent read alike.
    /// </summary>
    [ProtoMember(2)]
    public List<bool> winner { get; } = [];

    [ProtoMember(3)]
    public byte[]? fight_cmd { get; set; }

    [ProtoMember(4)]
    public uint frame { get; set; }

    [ProtoMember(5)]
    public List<ulong> atk_dps { get; } = [];

    [ProtoMember(6, IsRequired = true)]
    public uint fight_time { get; set; }
}
