/*
 * Pairs two 32-bit numbers, both written even when 0.
 */
using ProtoBuf;

[ProtoContract]
public sealed class i_k_v : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint k { get; set; }

    [ProtoMember(2, IsRequired = true)]
    public uint v { get; set; }
}
