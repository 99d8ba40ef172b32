namespace Game.StartUp;

/// <summary>Gets the pressed button: 1, 2, or 3 for the close button.</summary>
public delegate void LauncherAlertCallBack(object[] args);
