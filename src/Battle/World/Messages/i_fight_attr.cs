using ProtoBuf;

/// <summary>The attributes of a fighter, rates in ten-thousandths.</summary>
[ProtoContract]
public sealed class i_fight_attr : Extensible
{
    [ProtoMember(1)]
    public ulong atk { get; set; }

    [ProtoMember(2)]
    public ulong max_hp { get; set; }

    [ProtoMember(3)]
    public ulong def { get; set; }

    [ProtoMember(4)]
    public ulong bre { get; set; }

    [ProtoMember(5)]
    public ulong hit_rate { get; set; }

    [ProtoMember(6)]
    public ulong avd_rate { get; set; }

    [ProtoMember(7)]
    public ulong cri_rate { get; set; }

    [ProtoMember(8)]
    public ulong cri_r_rate { get; set; }

    [ProtoMember(9)]
    public ulong cri_dmg { get; set; }

    [ProtoMember(10)]
    public ulong cri_dmg_r { get; set; }

    [ProtoMember(11)]
    public ulong dmg_inc { get; set; }

    /// <summary>The last digit is the sign: 1 is a minus.</summary>
    [ProtoMember(12)]
    public ulong psy_d_r { get; set; }

    /// <summary>The last digit is the sign: 1 is a minus.</summary>
    [ProtoMember(13)]
    public ulong mag_d_r { get; set; }

    [ProtoMember(14)]
    public ulong power { get; set; }

    [ProtoMember(15)]
    public ulong speed { get; set; }

    [ProtoMember(16)]
    public ulong pvp_dmg { get; set; }

    [ProtoMember(17)]
    public ulong pvp_dmg_r { get; set; }

    [ProtoMember(18)]
    public ulong recover_rate { get; set; }

    [ProtoMember(19)]
    public ulong recover_suffer { get; set; }

    /// <summary>0 is not given.</summary>
    [ProtoMember(20)]
    public ulong all_speed { get; set; }

    [ProtoMember(21)]
    public ulong control_dec { get; set; }
}
