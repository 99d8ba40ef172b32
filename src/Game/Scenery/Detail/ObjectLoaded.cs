namespace Game.Scenery.Detail;

/// <summary>Answers a load. The node is null when nothing was found; a template still has to be copied.</summary>
public delegate void ObjectLoaded(string asset_path, Node? node, bool need_instantiate);
