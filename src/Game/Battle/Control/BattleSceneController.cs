/// <summary>Stands on the root of a battle stage.</summary>
public sealed class BattleSceneController : Component
{
    /// <summary>Its height is the ground on which skills are aimed.</summary>
    public Transform? Collide;
}
