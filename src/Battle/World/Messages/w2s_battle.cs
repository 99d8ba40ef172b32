/*
 * Reports the winners, error texts, card states and counters of a battle run without views. Most
 * fields are left out while empty or 0, so a reader sees their defaults.
 */
using System.ComponentModel;
using ProtoBuf;

/// <summary>What a runner without views has found out.</summary>
[ProtoContract]
public sealed class w2s_battle : Extensible
{
    [ProtoMember(1)]
    public List<bool> winner { get; } = [];

    /// <summary>
    /// An absent text reads as its declared default, not as null.
    /// </summary>
    [ProtoMember(2)]
    [DefaultValue("")]
    public string err_info { get; set; } = "";

    [ProtoMember(3)]
    [DefaultValue("")]
    public string md5_error { get; set; } = "";

    /// <summary>
    /// Left out at 0, whereas fight_time and kill_num are written even then.
    /// </summary>
    [ProtoMember(4)]
    public uint frame { get; set; }

    [ProtoMember(5)]
    public uint web_millisecond { get; set; }

    [ProtoMember(6)]
    public List<i_fight_card> cards { get; } = [];

    [ProtoMember(7)]
    public List<ulong> atk_dps { get; } = [];

    [ProtoMember(8)]
    public uint spiritual_power { get; set; }

    [ProtoMember(9)]
    public List<i_fight_card> defender_cards { get; } = [];

    [ProtoMember(10, IsRequired = true)]
    public uint fight_time { get; set; }

    [ProtoMember(11, IsRequired = true)]
    public uint kill_num { get; set; }

    /// <summary>
    /// A list of pairs, not a map: their order and repeated keys survive the trip.
    /// </summary>
    [ProtoMember(12)]
    public List<i_kv_64> card_kill { get; } = [];

    [ProtoMember(13)]
    public uint advance_times { get; set; }
}
