/// <summary>The attributes of a fighter by the names that scripts give them.</summary>
public static class FightAttributes
{
    /// <summary>
    /// A name is looked up exactly and with its case, so "ATK" finds nothing, and no name stands in
    /// both maps. Each entry writes straight into the attributes it is handed: Plain["atk"](attr,
    /// 500) leaves attr.atk at 500 and the rest untouched. The setters take whole numbers in both
    /// maps, so whoever holds a fraction for one of the Rates must turn it into a ulong before the
    /// call. A new attribute needs its entry in the map that matches how its value is written.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Action<i_fight_attr, ulong>> Plain = new Dictionary<string, Action<i_fight_attr, ulong>>
    {
        ["atk"] = static (attr, v) => attr.atk = v,
        ["max_hp"] = static (attr, v) => attr.max_hp = v,
        ["def"] = static (attr, v) => attr.def = v,
        ["bre"] = static (attr, v) => attr.bre = v,
        ["speed"] = static (attr, v) => attr.speed = v,
        ["power"] = static (attr, v) => attr.power = v,
    };

    /// <summary>A hero to be tried out has them as fractions.</summary>
    public static readonly IReadOnlyDictionary<string, Action<i_fight_attr, ulong>> Rates = new Dictionary<string, Action<i_fight_attr, ulong>>
    {
        ["hit_rate"] = static (attr, v) => attr.hit_rate = v,
        ["avd_rate"] = static (attr, v) => attr.avd_rate = v,
        ["cri_rate"] = static (attr, v) => attr.cri_rate = v,
        ["cri_r_rate"] = static (attr, v) => attr.cri_r_rate = v,
        ["cri_dmg"] = static (attr, v) => attr.cri_dmg = v,
        ["cri_dmg_r"] = static (attr, v) => attr.cri_dmg_r = v,
        ["dmg_inc"] = static (attr, v) => attr.dmg_inc = v,
        ["psy_d_r"] = static (attr, v) => attr.psy_d_r = v,
        ["mag_d_r"] = static (attr, v) => attr.mag_d_r = v,
        ["pvp_dmg"] = static (attr, v) => attr.pvp_dmg = v,
        ["pvp_dmg_r"] = static (attr, v) => attr.pvp_dmg_r = v,
        ["recover_rate"] = static (attr, v) => attr.recover_rate = v,
        ["recover_suffer"] = static (attr, v) => attr.recover_suffer = v,
        ["all_speed"] = static (attr, v) => attr.all_speed = v,
        ["control_dec"] = static (attr, v) => attr.control_dec = v,
    };
}
