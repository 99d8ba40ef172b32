/// <summary>The fighters of the other side.</summary>
public sealed class MonsterAI : CombatAI
{
    protected override TeamData? PayingTeam => teamData;
}
