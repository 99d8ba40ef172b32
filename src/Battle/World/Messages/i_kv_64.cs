/*
 * Pairs two 64-bit numbers, both written even when 0, as w2s_battle lists them.
 */
using ProtoBuf;

[ProtoContract]
public sealed class i_kv_64 : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public ulong key { get; set; }

    [ProtoMember(2, IsRequired = true)]
    public ulong value { get; set; }
}
