/*
 * Carries one optional number; 0 is not written and reads back as 0.
 */
using ProtoBuf;

[ProtoContract]
public sealed class c2s_common_empty : Extensible
{
    [ProtoMember(1)]
    public uint req { get; set; }
}
