/*
 * Carries the ack, winners, awards and card states after a battle. Only the ack is written
 * whatever its value; zero numbers, null awards and empty lists are left out.
 */
using System.ComponentModel;
using ProtoBuf;

/// <summary>The server's verdict on a battle.</summary>
[ProtoContract]
public sealed class s2c_fight_result : Extensible
{
    [ProtoMember(1, IsRequired = true)]
    public uint ack { get; set; }

    /// <summary>
    /// Each entry is written, false ones too, so positions in the list survive.
    /// </summary>
    [ProtoMember(2)]
    public List<bool> winner { get; } = [];

    [ProtoMember(3)]
    public i_award? award { get; set; }

    [ProtoMember(4)]
    public i_award? other_award { get; set; }

    [ProtoMember(5)]
    public List<i_fight_card> cards { get; } = [];

    [ProtoMember(6)]
    public List<i_fight_card> defender_cards { get; } = [];

    [ProtoMember(7)]
    public List<uint> args { get; } = [];

    /// <summary>
    /// A single number here, where c2s_fight_result and w2s_battle hold a list under the same name.
    /// </summary>
    [ProtoMember(8)]
    public ulong atk_dps { get; set; }

    [ProtoMember(9)]
    public uint recent { get; set; }

    [ProtoMember(10)]
    public ulong fail_time { get; set; }

    /// <summary>
    /// Reads as its declared default when absent, not as null.
    /// </summary>
    [ProtoMember(11)]
    [DefaultValue("")]
    public string md5_error { get; set; } = "";

    [ProtoMember(12)]
    public uint kill_num { get; set; }

    [ProtoMember(13)]
    public ulong attack_time { get; set; }
}
