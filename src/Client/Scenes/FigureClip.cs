namespace Client.Scenes;

/// <summary>Places of clips in the animation table.</summary>
internal enum FigureClip { Run = 1, Idle = 4, Attack = 10, Victory = 11, Cast = 13 }
