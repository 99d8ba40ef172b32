namespace Game.Story.World;

/// <summary>On things of such a scene that notice who comes near.</summary>
public partial class WorldItemControl : Component;
