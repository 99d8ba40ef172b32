/// <summary>A hero's card with the master skill.</summary>
public sealed partial class SkillItem : Component
{
    public void SetData(Fighter? fighter, List<SkillData>? skills, int index, bool isSkillChange, CallBack<Fighter>? call) { }
}
