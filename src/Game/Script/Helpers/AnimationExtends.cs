namespace Game.Script.Helpers;

public static class AnimationExtends
{
    /// <summary>The first state that plays.</summary>
    public static ClipState? GetCurrentState(this ClipPlayer? animation) => QVUtils.GetCurrentState(animation);
}
