/*
 * A clip state with an asset that can hear when the animator leaves it.
 */
namespace Engine.Animation;

[Stored]
public sealed class ControllerState : ClipState
{
    /// <summary>An <see cref="IStateListener"/>.</summary>
    public DataAsset? Listener;
}
