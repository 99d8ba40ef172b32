namespace Game.Story.Paths;

/// <summary>For authors: shows a 2D figure until its button is clicked.</summary>
public sealed class SkeletonTestCode : Component
{
    public SpriteAnimation? SA;
    public Button? close;

    protected override void OnStart()
    {
        if (SA != null) SA.Play("idle", true);
        if (close != null) close.Clicked.Add(() => Node.Destroy());
    }
}
