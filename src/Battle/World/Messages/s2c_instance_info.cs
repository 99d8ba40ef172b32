/*
 * Lists progress as plain numbers, with the chapters as nested messages; an empty list writes
 * nothing, so it reads like an absent one.
 */
using ProtoBuf;

/// <summary>The player's progress in the instance dungeon.</summary>
[ProtoContract]
public sealed class s2c_instance_info : Extensible
{
    [ProtoMember(1)]
    public List<uint> section_sid { get; } = [];

    /// <summary>
    /// The @ only escapes the C# keyword; the property's name is event.
    /// </summary>
    [ProtoMember(2)]
    public List<uint> @event { get; } = [];

    [ProtoMember(3)]
    public List<uint> room_sid { get; } = [];

    [ProtoMember(4)]
    public List<uint> explore_section_sid { get; } = [];

    [ProtoMember(5)]
    public List<reward_chapter> chapter { get; } = [];

    [ProtoMember(6)]
    public List<uint> empty_room_sid { get; } = [];
}
