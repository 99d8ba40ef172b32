namespace Game.Story;

/// <summary>Receives the id of the model's node and the clip that is over.</summary>
public delegate void PlayAnimatorEndCallBack(int goID, string name);
