/// <summary>Somebody has joined the world.</summary>
/// <param name="Param">Whatever its view should know. True says that the line-up screen has left the figure.</param>
public readonly record struct ObjectCreation(SceneObject Object, object? Param) : IEventMessage
{
    public object[] ToArray() => Param is null ? [Object] : [Object, Param];
}
