/// <summary>Shows one object of the battle world.</summary>
public class SceneObjectView : Component
{
    /// <summary>Null once the view has let go of it.</summary>
    public Fighter? BindBattleTarget { get; set; }
}
