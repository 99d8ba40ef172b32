namespace Game.Assets.Facades;

/// <summary>Tells the scripts what a load has brought. They release the reference when they have done with the asset.</summary>
public delegate void LoadNodeCompleteCallBack(string assetName, object? asset, ResRef? resRef);
