namespace Game.Story.Dialogue;

/// <summary>How a role stands. The names are parts of clip names.</summary>
public enum EStoryRolePose
{
    daiji = 0,
    chayao = 1,
    fumao = 2,
    chuibi = 3,
    woquan = 4,
    motou = 5,
}
