using Engine.Assets;

namespace Engine.UI;

/// <summary>Starts everything that the player reads, touches and types, and hangs it into the frame.</summary>
public static class UiSystem
{
    /// <summary>What the first glyphs of a font take.</summary>
    private const int LeastFont = 1 << 20;

    private static readonly NoGlyphs Nothing = new();

    internal static IGlyphSource GlyphSource { get; private set; } = Nothing;

    /// <summary>Once after the start of the frame loop and the drawing; forgets all of an earlier run.</summary>
    public static void Start(IInputSource? input, IGlyphSource? glyphs, Overlay? overlay)
    {
        GlyphSource = glyphs ?? Nothing;
        Font.Reset();
        AssetKinds.Add("font", typeof(Font), FontFile.ReadAsset, static file => file.Length + LeastFont);
        InputFrame.Start(input);
        UiRebuild.Start();
        UiLayout.Start();
        Canvas.Reset();
        Graphic.Reset();
        EventSystem.Reset();
        Overlay.Start(overlay);

        FrameLoop.Attach(FramePhase.Input, 0, InputFrame.Collect);
        FrameLoop.Attach(FramePhase.Input, 10, Canvas.PlaceAll);
        FrameLoop.Attach(FramePhase.Canvas, 0, Canvas.PlaceAll);
        FrameLoop.Attach(FramePhase.Canvas, 10, UiRebuild.Run);
        FrameLoop.Attach(FramePhase.Canvas, 20, Canvas.BatchAll);
        FrameLoop.Attach(FramePhase.Finish, -10, Overlay.Run);
        FrameLoop.Attach(FramePhase.Finish, 100, Keyboard.EndFrame);
    }

    private sealed class NoGlyphs : IGlyphSource
    {
        public IFontFace? Open(ReadOnlyMemory<byte> file) => null;
    }
}
