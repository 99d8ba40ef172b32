/*
 * Holds the fighters of both sides in one frame; c2s_fight_snapshot carries it as bytes.
 */
using System.ComponentModel;
using ProtoBuf;

[ProtoContract]
public sealed class i_fight_snapshot_battle : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint frame { get; set; }

    [ProtoMember(2)]
    public List<i_fight_snapshot_fighter> attackers { get; } = [];

    [ProtoMember(3)]
    public List<i_fight_snapshot_fighter> defenders { get; } = [];

    /// <summary>
    /// The declared default is not written, and an absent field reads as that default, not as null.
    /// </summary>
    [ProtoMember(4)]
    [DefaultValue("")]
    public string cmd { get; set; } = "";
}
