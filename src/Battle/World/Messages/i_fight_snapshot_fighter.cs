/*
 * Holds one fighter's sid, position and attributes; the coordinates travel as doubles, so nothing
 * is rounded.
 */
using ProtoBuf;

[ProtoContract]
public sealed class i_fight_snapshot_fighter : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint sid { get; set; }

    [ProtoMember(2, IsRequired = true)]
    public double posx { get; set; }

    [ProtoMember(3, IsRequired = true)]
    public double posy { get; set; }

    [ProtoMember(4, IsRequired = true)]
    public double posz { get; set; }

    /// <summary>
    /// Null means that no attributes were sent.
    /// </summary>
    [ProtoMember(5)]
    public i_fight_attr? attrs { get; set; }
}
