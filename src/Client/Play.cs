using Client.Host;
using Client.Scenes;
using Client.Scenes.Interface;
using Engine.Desktop.Audio;
using Engine.Desktop.Debugging;
using Engine.Desktop.Fonts;
using Engine.Desktop.Graphics;
using Engine.Desktop.Input;
using Engine.Desktop.Patching;
using Engine.Desktop.Video;
using Engine.Desktop.Window;
using Engine.UI;

namespace Client;

/// <summary>Opens the window, lets the world run in it, and tells how that went.</summary>
internal static class Play
{
    private const string FirstScene = "yard";
    private const int BeforeAll = int.MinValue;
    private const int AfterAll = int.MaxValue;

    private static int errors;

    /// <summary>0, or 1 when an error was logged.</summary>
    public static int Run(PlayOptions options)
    {
        GameConsole.Written += CountErrors;
        using var window = new SdlWindow("Duskhollow", options.Width, options.Height);
        using var device = new OpenGlDevice(window);
        using var sound = SdlAudioDevice.OpenOrSilent();
        using var films = new VlcDevice();
        FrameLoop.Start(window, new() { Device = Describe(device.Info), PackagedFolder = ContentFolder() });
        EngineServices.Start(new(sound, films, new CodePatcher(), new DesktopHost(options.UpdateUrl, options.ResourceUrl, MessageBox.Ask)));
        RenderPipeline.Start(device, new SkiaImageCodec());
        UiSystem.Start(new SdlInput(window), new SkiaGlyphSource(), new ImGuiOverlay(() => Typefaces.Read("wqy/wqy-microhei.ttc")));

        var scene = options.Scene ?? FirstScene;
        if (!DemoScenes.Open(scene)) throw new FormatException($"There is no scene {scene}, only {string.Join(", ", DemoScenes.Names)}");

        var statistics = new FrameStatistics();
        FrameLoop.Attach(FramePhase.Input, BeforeAll, statistics.Begin);
        FrameLoop.Attach(FramePhase.Finish, AfterAll, statistics.End);
        FrameLoop.Attach(FramePhase.Finish, AfterAll, () => EndInTime(options));
        var exitCode = FrameLoop.Run();
        Console.WriteLine(statistics);
        return exitCode == 0 && errors > 0 ? 1 : exitCode;
    }

    /// <summary>Beside the program, or in the repository where the content builder leaves it.</summary>
    private static string ContentFolder()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        var built = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "..", "..", "content"));
        return !File.Exists(Path.Combine(beside, "builtin.ab")) && Directory.Exists(built) ? built : beside;
    }

    private static void EndInTime(PlayOptions options)
    {
        if (options.Seconds <= 0 || Clock.RealNow < options.Seconds) return;
        Application.Quit();
        if (options.Picture is not null) SavePicture(options.Picture);
    }

    private static void SavePicture(string file)
    {
        var picture = new Texture(Screen.Width, Screen.Height);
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
