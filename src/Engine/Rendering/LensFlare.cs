namespace Engine.Rendering;

/// <summary>Marks cameras that once showed flares; the camera rig carries it from stage to stage.</summary>
public sealed class LensFlare : Component;
