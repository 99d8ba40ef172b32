namespace Engine.Debugging;

/// <summary>A component that shows widgets for developers; once a frame.</summary>
public interface IOverlayDrawer
{
    void OnOverlay(Overlay ui);
}
