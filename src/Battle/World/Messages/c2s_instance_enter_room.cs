/*
 * Carries a sid, written even at 0, and a sign left out at 0.
 */
using ProtoBuf;

[ProtoContract]
public sealed class c2s_instance_enter_room : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint sid { get; set; }

    [ProtoMember(2)]
    public uint sign { get; set; }
}
