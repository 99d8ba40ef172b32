namespace Game.App;

/// <summary>Events between the screens.</summary>
public enum eNameUI { OnUserLoginOut = 21, OpenUIMask = 155, CloseUIMask = 156 }
