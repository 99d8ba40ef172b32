namespace Game.Assets.Pools;

/// <summary>Receives the path that was asked for and the instance.</summary>
public delegate void SpawnTemplatePathCallBack(string path, Transform? instance);
