namespace Engine.Animation;

/// <summary>Clip events may call this method. They call no other: clips also come from outside.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CalledByClipsAttribute : Attribute;
