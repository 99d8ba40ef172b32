namespace Game.Downloads.Packages;

/// <summary>What somebody wants of a package. Of several wishes the greatest number counts.</summary>
public enum DownloadState { None = 0, Stoped = 1, Completed = 2, Paused = 5, Downloading = 10 }
