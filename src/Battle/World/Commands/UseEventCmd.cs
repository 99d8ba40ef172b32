/// <summary>Hands a direct message to a scene object at a later frame.</summary>
public sealed class UseEventCmd : BattleCommandHandler
{
    public long ExecutorUid { get; set; }

    /// <summary>An ESceneObjectEvent; below 0 nothing happens.</summary>
    public int MsgId { get; set; }

    public object[]? args { get; set; }

    public override void Do(BattleScene scene)
    {
        // A missing scene or object ends the order silently, and null args reach OnEvent as an
        // empty array.
        if (MsgId >= 0) scene?.GetSceneObject(ExecutorUid)?.OnEvent(MsgId, args ?? []);
    }

    public override string Serialize()
    {
        var text = $"ExecutorUid={ExecutorUid}_MsgId={MsgId}_";
        // The args part is left out when there are none, which is why UnSerialize looks that key
        // up with TryGetValue.
        return GenerateSerialize(args is { Length: > 0 } ? $"{text}args={string.Join('*', args)}_" : text);
    }

    public override void UnSerialize(string proper)
    {
        var values = GenerateUnSerializeDic(proper);
        ExecutorUid = QVUtils.ToLong(values[nameof(ExecutorUid)]);
        MsgId = QVUtils.ToInt(values[nameof(MsgId)]);
        // Arguments come back as strings: 5 and "a" are written as 5*a and read as "5" and "a".
        if (values.TryGetValue(nameof(args), out var text)) args = text.Split('*');
    }
}
