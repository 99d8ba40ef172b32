/// <summary>What an element is good and bad against, in ten-thousandths.</summary>
public sealed class elements_att_cfg : Config
{
    public readonly long thd_dmg, air_dmg, water_dmg, fire_dmg, earth_dmg;
    public readonly long thd_d_r, air_d_r, water_d_r, fire_d_r, earth_d_r;
}
