namespace Game.Scenery.Detail;

/// <summary>Where models come from.</summary>
public interface ILoadAction
{
    void LoadObject(string asset_path, ObjectLoaded? callback);

    /// <summary>Once a frame.</summary>
    void Update();
}
