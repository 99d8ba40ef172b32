using ProtoBuf;

/// <summary>The frame in which a command runs.</summary>
[ProtoContract]
public sealed class WebBattleCommand : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public ulong Frame { get; set; }
}
