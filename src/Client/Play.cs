using System.Collections.Immutable;
using Client.Host;
using Client.Scenes;
using Engine.Audio;
using Engine.Desktop.Audio;
using Engine.Desktop.Debugging;
using Engine.Desktop.Fonts;
using Engine.Desktop.Graphics;
using Engine.Desktop.Input;
using Engine.Desktop.Patching;
using Engine.Desktop.Video;
using Engine.Desktop.Window;
using Game.StartUp;
using Game.StartUp.Developer;

namespace Client;

/// <summary>Opens the window, lets the world run in it, and tells how that went.</summary>
internal static class Play
{
    private const int BeforeAll = int.MinValue;
    private const int AfterAll = int.MaxValue;

    private static int errors;

    /// <summary>0, or 1 when an error was logged.</summary>
    public static int Run(PlayOptions options)
    {
        GameConsole.Written += CountErrors;
        using var server = options.Scene is null ? ServerBeside.Start(GameScene.Folder, updatesLater: options.Tour is not null) : null;
        var exitCode = Run(options, server, out var tourStep);
        if (FrameLoop.WantsFreshProcess) exitCode = FreshProcess.Run(server?.Addresses ?? "", tourStep);
        return exitCode == 0 && errors > 0 ? 1 : exitCode;
    }

    private static int Run(PlayOptions options, ServerBeside? server, out int tourStep)
    {
        if (options.Scene is null) GameScene.ReadAhead();
        using var window = new SdlWindow("Duskhollow", options.Width, options.Height);
        using var device = new OpenGlDevice(window);
        using var sound = SdlAudioDevice.OpenOrSilent();
        // libvlc would look for the missing loudspeaker again with every piece of sound
        using var films = new VlcDevice(sound is SilentAudioDevice ? ["--aout=dummy"] : []);
        FrameLoop.Start(window, SettingsFor(options, device.Info));
        var updates = options.UpdateUrl != "" ? options.UpdateUrl : server?.Update ?? "";
        var host = new DesktopHost(updates, options.ResourceUrl, options.Notch, AlertBox.Ask);
        EngineServices.Start(new(sound, films, new CodePatcher(), host));
        RenderPipeline.Start(device, new SkiaImageCodec());
        var input = new SdlInput(window);
        var tour = options.Tour is { } rounds ? new Tour(input, rounds, options.Updates ? server : null, options.Picture) : null;
        UiSystem.Start(tour ?? (IInputSource)input, new SkiaGlyphSource(), new ImGuiOverlay(() => Typefaces.Read("wqy/wqy-microhei.ttc")));

        if (options.Scene is { } scene) DemoScenes.Open(scene);
        else GameScene.Open(WithServer(options, server));
        if (options.Console) new Node("Console") { Persistent = true }.Add<DebuggerComponent>().ActiveWindow = true;
        FrameLoop.Attach(FramePhase.Input, AfterAll, host.FollowWindow);

        var statistics = new FrameStatistics();
        FrameLoop.Attach(FramePhase.Input, BeforeAll, statistics.Begin);
        FrameLoop.Attach(FramePhase.Finish, AfterAll, statistics.End);
        FrameLoop.Attach(FramePhase.Finish, AfterAll, () => EndInTime(options));
        var exitCode = FrameLoop.Run();
        Console.WriteLine(statistics);
        tourStep = tour?.Step ?? 0;
        return exitCode;
    }

    private static StartSettings SettingsFor(PlayOptions options, DeviceInfo graphics)
    {
        var settings = new StartSettings { Device = Describe(graphics), PackagedFolder = GameScene.Folder, IsFreshProcess = FreshProcess.IsThis };
        return options.Data is not { } folder ? settings
            : settings with { DataFolder = Path.Combine(folder, "data"), PersistentFolder = Path.Combine(folder, "saved") };
    }

    /// <summary>What the command line says comes last and holds.</summary>
    private static ImmutableDictionary<string, string> WithServer(PlayOptions options, ServerBeside? server)
    {
        var settings = ImmutableDictionary<string, string>.Empty.SetItem(nameof(Launcher.GameServer), options.Alone ? "" : server?.Game ?? "");
        if (server is { Game: not "" }) settings = settings.SetItem(nameof(Launcher.RemotePackages), server.Packages);
        if (options.Updates) settings = settings.SetItem(nameof(Launcher.IsOnlyDynamicUpdate), "true");
        return settings.SetItems(options.Settings);
    }

    private static void EndInTime(PlayOptions options)
    {
        if (options.Seconds <= 0 || Clock.RealNow < options.Seconds) return;
        Application.Quit();
        if (options.Picture is not null) SavePicture(options.Picture);
    }

    internal static void SavePicture(string file)
    {
        var picture = new Texture(Screen.Width, Screen.Height, TextureFormat.Rgb8);
        picture.ReadTarget(new(0, 0, Screen.Width, Screen.Height));
        File.WriteAllBytes(file, picture.EncodePng());
        picture.DestroyNow();
    }

    private static Device Describe(DeviceInfo graphics) => Device.OfThisMachine() with
    {
        GraphicsName = graphics.Name,
        GraphicsVendor = graphics.Vendor,
        GraphicsVersion = graphics.Version,
        GraphicsMemoryMegabytes = graphics.MemoryMegabytes,
        ShaderLevel = graphics.ShaderLevel,
        LargestTexture = graphics.MaxTextureSize,
    };

    private static void CountErrors(MessageKind kind, string text, EngineObject? about)
    {
        if (kind == MessageKind.Error) Interlocked.Increment(ref errors);
    }
}
