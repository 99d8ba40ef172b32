namespace Game.Widgets.Windows;

/// <summary>Lets particles and figures below its node draw over the canvas that they stand in.</summary>
public sealed class UIParticleOrderChange : Component
{
    /// <summary>The canvas whose order they have taken.</summary>
    [NotStored] public Canvas? mCanvas;
}
