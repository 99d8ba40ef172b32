/// <summary>The values of a level; the id is the level.</summary>
public sealed class monster_level_cfg : Config
{
    public readonly long Power, atk, bre, def, max_hp;
    public readonly long hit_rate, avd_rate, cri_rate, cri_r_rate, cri_dmg, cri_dmg_r, dmg_inc, psy_d_r, mag_d_r;
}
