/// <summary>The base values of a kind of monster.</summary>
public sealed class monster_base_cfg : Config
{
    public readonly string note = "";

    /// <summary>Factors on the values of the level, in ten-thousandths.</summary>
    public readonly long Power, atk, bre, def, max_hp;

    /// <summary>Added to the rates of the level.</summary>
    public readonly long hit_rate, avd_rate, cri_rate, cri_r_rate, cri_dmg, cri_dmg_r, dmg_inc, psy_d_r, mag_d_r;

    public readonly bool moveable;
    public readonly bool turnable;
    public readonly long ModelScale;

    /// <summary>In ten-thousandths; scales the body, the chest point and the reach of skills.</summary>
    public readonly long GlobalScale;

    public readonly double Size;
    public readonly double[] PointChest = [];
    public readonly double NeedFindNewEnemyDis;
    public readonly double SkillCommonCD;
    public readonly double TransSkillCommonCD;
    public readonly long Speed;
}
