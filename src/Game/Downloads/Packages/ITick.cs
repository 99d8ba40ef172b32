namespace Game.Downloads.Packages;

/// <summary>Called by the package manager once a frame.</summary>
public interface ITick
{
    void Tick();
}
