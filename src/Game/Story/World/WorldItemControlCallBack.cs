namespace Game.Story.World;

/// <summary>Who has come to which thing of the world, or left it.</summary>
public delegate void WorldItemControlCallBack(int goID, bool isEnter, int tarInstID, Node tarObj);
