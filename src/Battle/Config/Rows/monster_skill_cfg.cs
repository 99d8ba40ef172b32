/// <summary>The skills of a monster.</summary>
public sealed class monster_skill_cfg : Config
{
    public readonly long[] Skills = [];
}
