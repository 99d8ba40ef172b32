namespace Engine.Animation;

/// <summary>Which clips a figure has, and what leads from one to the next.</summary>
public sealed class AnimationController : DataAsset
{
    private AnimationClip[]? clips;

    [Stored] public ControllerParameter[] Parameters { get; init; } = [];
    [Stored] public ControllerLayer[] Layers { get; init; } = [];

    /// <summary>Each one once, in the order of the states.</summary>
    public IReadOnlyList<AnimationClip> Clips =>
        clips ??= [.. Layers.SelectMany(layer => layer.States).Select(state => state.Clip).Where(clip => clip != null).Distinct().Select(clip => clip!)];
}

/// <summary>A whole number that transitions ask for.</summary>
[Stored]
public sealed class ControllerParameter
{
    public string Name = "";
    public int Value;
}
