namespace Game.Story.Sequences;

/// <summary>Where sequences get characters that are not theirs.</summary>
public static class TimelineExtend
{
    public static Func<string, Node?>? LoadDynamicCharacterHook;

    public static Node? LoadDynamicCharacter(string command) => LoadDynamicCharacterHook?.Invoke(command);
}
