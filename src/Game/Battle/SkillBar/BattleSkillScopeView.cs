/// <summary>Keeps the picture of an aimed skill's reach in the world of the fighters.</summary>
public sealed partial class BattleSkillScopeView : Component
{
    public void SetParent(Transform? parent) { }

    public void RemoveTag(FighterView fView) { }
}
