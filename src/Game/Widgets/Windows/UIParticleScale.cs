/*
 * Scales an effect in X and Y to the size of its parent's rectangle when UpdateScale is called.
 */
namespace Game.Widgets.Windows;

/// <summary>Lets an effect fill the rectangle that holds it.</summary>
public class UIParticleScale : Component
{
    private Vector3 mNewScale = Vector3.One;

    public void UpdateScale()
    {
        if (Transform.Parent is not UiRect parent)
        {
            GameConsole.Error($"{nameof(UIParticleScale)} on {Node.Path}: the parent has no UI rectangle", this);
            return;
        }
        (mNewScale.X, mNewScale.Y) = (parent.Rect.Width, parent.Rect.Height);
        Transform.LocalScale = mNewScale;
    }

    /// <summary>
    /// Only Z of this lasts: with Z at 1, a parent of 200 by 100 gives (200, 100, 1).
    /// </summary>
    protected override void OnCreate() => mNewScale = Transform.LocalScale;
}
