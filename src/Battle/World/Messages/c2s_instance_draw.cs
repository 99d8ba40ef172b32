/*
 * Carries one index, written even when it is 0.
 */
using ProtoBuf;

[ProtoContract]
public sealed class c2s_instance_draw : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint index { get; set; }
}
