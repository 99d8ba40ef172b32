/// <summary>A grade of strength: factors in ten-thousandths.</summary>
public sealed class monster_rate_cfg : Config
{
    public readonly long Power, atk, bre, def, max_hp;
}
