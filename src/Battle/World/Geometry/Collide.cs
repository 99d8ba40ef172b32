/// <summary>A shape on the ground that belongs to an object of the battle.</summary>
public class Collide
{
    /// <summary>The position in the owner's own frame.</summary>
    public QVVector2d localpos;

    public QVVector2d pos;
    public QVVector2d forward;
    public BattleEvent? parent;
}
