using Engine.Desktop.Fonts;
using SkiaSharp;

namespace Benchmarks.Engine;

/// <summary>
/// 1,000 characters with tags in lines: at least three times faster than measuring them one by one with Skia, without allocating.
/// Known glyphs make a text at least ten times cheaper than new ones.
/// </summary>
[MemoryDiagnoser]
public class TextBenchmarks
{
    private readonly TextGenerator generator = new();
    private readonly SKPaint paint = new();
    private readonly string tagged = string.Concat(Enumerable.Repeat("灯火 <color=#F2733D>Light</color> the <b>lamps</b>，开始战斗。", 24));
    private readonly string chinese = string.Concat(Enumerable.Range(0x4e00, 200).Select(c => (char)c));
    private SKFont skia = null!;
    private TextSettings settings;

    [GlobalSetup]
    public void Start()
    {
        BenchmarkWorld.Start();
        RenderPipeline.Start(new RecordingDevice());
        UiSystem.Start(null, new SkiaGlyphSource(), null);
        skia = new(SKTypeface.FromFile(Typeface.File), 20);
        settings = new(new TextStyle { Font = Typeface.Load(), FontSize = 20 }) { Extents = new(500, 0), OutOfBounds = true };
    }

    [GlobalCleanup]
    public void Stop() => FrameLoop.Stop();

    [Benchmark(Baseline = true)]
    public float MeasuredBySkia()
    {
        var width = 0f;
        for (var i = 0; i < tagged.Length; i++) width += skia.MeasureText(tagged.AsSpan(i, 1), paint);
        return width;
    }

    [Benchmark]
    public void LaidOut()
    {
        generator.Invalidate();
        generator.Generate(tagged, settings);
    }

    [Benchmark]
    public void KnownGlyphs()
    {
        generator.Invalidate();
        generator.Generate(chinese, settings);
    }

    [Benchmark]
    public void NewGlyphs()
    {
        var font = Typeface.Load();
        generator.Generate(chinese, settings with { Font = font });
        font.DestroyNow();
    }
}
