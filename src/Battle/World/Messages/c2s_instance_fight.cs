/*
 * Carries a sid and a type, both written even when 0.
 */
using ProtoBuf;

[ProtoContract]
public sealed class c2s_instance_fight : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint sid { get; set; }

    [ProtoMember(2, IsRequired = true)]
    public uint type { get; set; }
}
