namespace Game.Story.Dialogue;

/// <summary>Waiting or talking. The names are parts of clip names.</summary>
public enum EStoryRoleAction
{
    zl = 0,
    sh = 1,
}
