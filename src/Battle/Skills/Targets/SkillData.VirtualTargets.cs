public sealed partial class SkillData
{
    public static void DoAutoOrTransToVirtualFighter(List<Fighter> lstVirtualFighter, List<Fighter> lstFillterFighter, SceneObject self, SkillData data) { }
}
