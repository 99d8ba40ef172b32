namespace Engine.Animation;

/// <summary><see cref="Transforms"/>: moves no nodes while no camera sees a renderer below; everything else goes on.</summary>
public enum AnimatorCulling { Always, Transforms }
