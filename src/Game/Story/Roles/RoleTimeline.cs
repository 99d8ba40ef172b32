namespace Game.Story.Roles;

/// <summary>What a role does while nobody asks anything of it.</summary>
public sealed class RoleTimeline : Component
{
    public Sequence[] idelArr = [];
    public Sequence[] specialArr = [];
    public Sequence[] showArr = [];
}
