namespace Game.StartUp;

/// <summary>Levels of the log by name, as the launcher's settings offer them.</summary>
public enum LogLevelShow { All = 0, Debug = 1, Info = 2, Warning = 3, Error = 4, Off = 5 }
