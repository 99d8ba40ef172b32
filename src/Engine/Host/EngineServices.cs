using Engine.Assets;
using Engine.Audio;
using Engine.Navigation;
using Engine.Physics;
using Engine.Video;
using Engine.Web;

namespace Engine.Host;

/// <summary>The services beside nodes, pictures and widgets. Started right after the frame loop.</summary>
public static class EngineServices
{
    public static IAudioDevice Audio { get; private set; } = new SilentAudioDevice();
    public static IVideoDevice Video { get; private set; } = new BlankVideoDevice();
    public static ICodePatcher Patcher { get; private set; } = new Absent();
    public static IHostActivity Host { get; private set; } = new Absent();

    public static void Start(NativeServices natives)
    {
        Audio = natives.Audio ?? new SilentAudioDevice();
        Video = natives.Video ?? new BlankVideoDevice();
        Patcher = natives.Patcher ?? new Absent();
        Host = natives.Host ?? new Absent();

        GameConsole.Reset();
        PendingLoads.Reset();
        Bundle.Reset();
        BuiltIn.Reset();
        AssetKinds.Reset();
        // Kinds are added after AssetKinds.Reset, which comes first in this pair of steps. The
        // reader of sounds returns a function, so the Sound is made when that function is called.
        AssetKinds.Add("sound", typeof(Sound), static (_, file, _) => () => new Sound(file), AssetKinds.CountFile);
        AssetKinds.Add("film", typeof(Film), Film.Read, AssetKinds.CountFile);
        HttpRequest.Reset();
        SoundListener.Reset();
        Space.Reset();
        Ground.Clear();

        FrameLoop.Attach(FramePhase.Input, 0, PendingLoads.Advance);
        FrameLoop.Attach(FramePhase.FixedStep, 0, Contacts.Step);
    }

    /// <summary>
    /// Takes a patch without installing it and answers each call with null. It raises no Message,
    /// so the event's empty accessors keep no listeners.
    /// </summary>
    private sealed class Absent : ICodePatcher, IHostActivity
    {
        public event Action<string>? Message { add { } remove { } }
        public void Install(Stream patch) { }
        public object? Call(string method, object?[] arguments) => null;
    }
}
