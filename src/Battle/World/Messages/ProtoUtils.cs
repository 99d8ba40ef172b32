/*
 * Converts protobuf messages to bytes and back, and can test whether bytes decode as a message
 * known only by its name. Serialize and Deserialize work on whole byte arrays through a memory
 * stream. StreamDeserialize looks the name up in a fixed table whose entries are Deserialize bound
 * to one class each, so a new message class can be checked by name only once it has an entry
 * there.
 */
using ProtoBuf;

/// <summary>Messages to bytes and back.</summary>
public static class ProtoUtils
{
    /// <summary>Message classes by name: text from outside chooses one of these and nothing else.</summary>
    private static readonly Dictionary<string, Func<byte[], object>> Messages = new()
    {
        [nameof(BattleAllCommand)] = Decode<BattleAllCommand>(),
        [nameof(BattlePoint)] = Decode<BattlePoint>(),
        [nameof(WebBattleCommand)] = Decode<WebBattleCommand>(),
        [nameof(WebSetAutoGhostSkillCmd)] = Decode<WebSetAutoGhostSkillCmd>(),
        [nameof(WebSetAutoSkillCmd)] = Decode<WebSetAutoSkillCmd>(),
        [nameof(WebUseSkillCmd)] = Decode<WebUseSkillCmd>(),
        [nameof(c2s_common_empty)] = Decode<c2s_common_empty>(),
        [nameof(c2s_fight_result)] = Decode<c2s_fight_result>(),
        [nameof(c2s_fight_snapshot)] = Decode<c2s_fight_snapshot>(),
        [nameof(c2s_instance_accept_event)] = Decode<c2s_instance_accept_event>(),
        [nameof(c2s_instance_box)] = Decode<c2s_instance_box>(),
        [nameof(c2s_instance_door)] = Decode<c2s_instance_door>(),
        [nameof(c2s_instance_draw)] = Decode<c2s_instance_draw>(),
        [nameof(c2s_instance_enter)] = Decode<c2s_instance_enter>(),
        [nameof(c2s_instance_enter_room)] = Decode<c2s_instance_enter_room>(),
        [nameof(c2s_instance_event)] = Decode<c2s_instance_event>(),
        [nameof(c2s_instance_fight)] = Decode<c2s_instance_fight>(),
        [nameof(c2s_instance_get_reward_chapter)] = Decode<c2s_instance_get_reward_chapter>(),
        [nameof(c2s_instance_get_reward_explore)] = Decode<c2s_instance_get_reward_explore>(),
        [nameof(c2s_instance_plot)] = Decode<c2s_instance_plot>(),
        [nameof(c2s_instance_sweep)] = Decode<c2s_instance_sweep>(),
        [nameof(i_award)] = Decode<i_award>(),
        [nameof(i_award_item)] = Decode<i_award_item>(),
        [nameof(i_fight_arg)] = Decode<i_fight_arg>(),
        [nameof(i_fight_attr)] = Decode<i_fight_attr>(),
        [nameof(i_fight_card)] = Decode<i_fight_card>(),
        [nameof(i_fight_fighter)] = Decode<i_fight_fighter>(),
        [nameof(i_fight_snapshot_battle)] = Decode<i_fight_snapshot_battle>(),
        [nameof(i_fight_snapshot_fighter)] = Decode<i_fight_snapshot_fighter>(),
        [nameof(i_fight_team)] = Decode<i_fight_team>(),
        [nameof(i_k_v)] = Decode<i_k_v>(),
        [nameof(i_kv_64)] = Decode<i_kv_64>(),
        [nameof(reward_chapter)] = Decode<reward_chapter>(),
        [nameof(s2c_common_ack)] = Decode<s2c_common_ack>(),
        [nameof(s2c_fight_result)] = Decode<s2c_fight_result>(),
        [nameof(s2c_instance_accept_event)] = Decode<s2c_instance_accept_event>(),
        [nameof(s2c_instance_event)] = Decode<s2c_instance_event>(),
        [nameof(s2c_instance_fight)] = Decode<s2c_instance_fight>(),
        [nameof(s2c_instance_info)] = Decode<s2c_instance_info>(),
        [nameof(s2w_battle)] = Decode<s2w_battle>(),
        [nameof(w2s_battle)] = Decode<w2s_battle>(),
    };

    public static byte[] Serialize(object o)
    {
        using var stream = new MemoryStream();
        // The non-generic serializer goes by the runtime type of o, since the parameter says only
        // object; that type must be a protobuf contract.
        Serializer.NonGeneric.Serialize(stream, o);
        // ToArray copies exactly the bytes written, so the result outlives the stream and carries
        // no spare buffer space.
        return stream.ToArray();
    }

    /// <summary>
    /// The bytes do not name their message type, so the caller must ask for the T that was written.
    /// Null bytes throw as the stream is made.
    /// </summary>
    public static T Deserialize<T>(byte[] bytes)
    {
        using var stream = new MemoryStream(bytes);
        return Serializer.Deserialize<T>(stream);
    }

    /// <summary>Decodes bytes as a message of the named class, to see whether they are one.</summary>
    public static void StreamDeserialize(byte[] ss, string? className)
    {
        Log.Debug(QVUtils.red("ProtoUtils decodes a message to check its data"));
        // Without a class name nothing is decoded and no error is raised.
        if (className == null) return;

        Log.Debug(QVUtils.red(className));
        // The lookup is exact and case-sensitive: "BattlePoint" is found, "battlepoint" throws
        // InvalidDataException.
        if (!Messages.TryGetValue(className, out var decode)) throw new InvalidDataException($"There is no message {className}");
        // The decoded object is not returned. A caller learns the outcome from whether an
        // exception comes out: a normal return means the bytes could be read as that class.
        TypeTest(decode(ss));
    }

    /// <summary>Receives what <see cref="StreamDeserialize"/> has decoded.</summary>
    public static void TypeTest(object obj)
    {
    }

    public static void WirteNetMsgFile(string fileName, object msg)
    {
    }

    /// <summary>
    /// Turns the generic method into a delegate with T fixed at compile time, so no type is looked
    /// up from text. The class constraint is needed because a method returning T converts to one
    /// returning object only for reference types.
    /// </summary>
    private static Func<byte[], object> Decode<T>() where T : class => Deserialize<T>;
}
