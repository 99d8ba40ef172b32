/*
 * Fills a GameServer's registry with handlers that turn a payload's bytes into the answer's bytes,
 * looking up the wanted fight in the shelf anew for each request.
 */
using TamselCore;

namespace SampleServer.Game;

/// <summary>What the sample game asks for, by command number.</summary>
public static class GameCommands
{
    public const int Ping = 1;
    public const int Login = 2;
    public const int InstanceFight = 3;

    private const uint Accepted = 1;

    public static void AddTo(GameServer server, FightShelf fights)
    {
        server.Commands[Ping] = _ => ByteBuffer.EMPTY_ARRAY;
        server.Commands[Login] = _ => ProtoUtils.Serialize(new s2c_common_ack { ack = Accepted });
        server.Commands[InstanceFight] = payload => ProtoUtils.Serialize(Answer(ProtoUtils.Deserialize<c2s_instance_fight>(payload), fights));
    }

    private static s2c_instance_fight Answer(c2s_instance_fight wish, FightShelf fights)
    {
        // A null from Find becomes ack 0 with a null fight_arg, so the client still gets an
        // answer.
        var fight = fights.Find(wish.sid, wish.type);
        return new s2c_instance_fight { ack = fight == null ? 0 : Accepted, fight_arg = fight };
    }
}
