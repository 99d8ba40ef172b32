namespace Game.Story.World;

/// <summary>The layer and name of what was tapped, and where.</summary>
public delegate void WorldTouchCompleteCallBack(string info, string name, float pointX, float pointY, float pointZ);
