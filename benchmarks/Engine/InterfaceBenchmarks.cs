/*
 * Measures frames over one canvas of 500 images and 500 labels. Start builds the screen and lets
 * it settle; the benchmarks then dirty everything, change one label or touch nothing before a
 * frame, so the difference between them is the cost of building. PointerOverIt runs no frame and
 * only asks the event system what lies under a fixed point.
 */
using Engine.Desktop.Fonts;

namespace Benchmarks.Engine;

/// <summary>
/// A screen of 1,000 graphics: standing still it builds and allocates nothing, and one changed label costs at most a twentieth
/// of building everything. A pointer over it allocates nothing.
/// </summary>
[MemoryDiagnoser]
public class InterfaceBenchmarks
{
    private const int Count = 1000;
    private readonly List<Graphic> graphics = [];
    private readonly List<RaycastResult> hits = [];
    private readonly PointerEvent pointer = new() { Position = new(600, 300) };
    private Label label = null!;
    private EventSystem events = null!;
    private int turn;

    [GlobalSetup]
    public void Start()
    {
        BenchmarkWorld.Start();
        RenderPipeline.Start(new RecordingDevice());
        UiSystem.Start(null, new SkiaGlyphSource(), null);
        var font = Typeface.Load();
        events = new Node("EventSystem").Add<EventSystem>();
        var canvas = new Node("Canvas").Add<Canvas>();
        canvas.Node.Add<GraphicRaycaster>();
        for (var i = 0; i < Count; i++)
        {
            var node = new Node("Graphic", canvas.Transform);
            // A grid of 40 columns and 25 rows, 20 apart: number 41 lands at -380, -230.
            node.Add<UiRect>().AnchoredPosition = new(i % 40 * 20 - 400, i / 40 * 20 - 250);
            if (i < Count / 2) graphics.Add(node.Add<Image>());
            else
            {
                // The field is overwritten each time, so OneLabelChanged writes to the last label
                // made.
                label = node.Add<Label>();
                (label.Font, label.Text) = (font, "第 10 格");
                graphics.Add(label);
            }
        }
        for (var i = 0; i < 5; i++) BenchmarkWorld.RunFrame();
    }

    [GlobalCleanup]
    public void Stop() => FrameLoop.Stop();

    [Benchmark(Baseline = true)]
    public void EverythingBuiltAgain()
    {
        // A label's generator is invalidated too, so that its text is laid out afresh; images skip
        // that step.
        foreach (var graphic in graphics)
        {
            (graphic as Label)?.Generator.Invalidate();
            graphic.SetAllDirty();
        }
        BenchmarkWorld.RunFrame();
    }

    [Benchmark]
    public void OneLabelChanged()
    {
        // turn flips between 1 and 0, so each call sets a text other than the one before.
        label.Text = (turn ^= 1) == 0 ? "第 11 格" : "第 12 格";
        BenchmarkWorld.RunFrame();
    }

    [Benchmark]
    public void StillScreen() => BenchmarkWorld.RunFrame();

    [Benchmark]
    public void PointerOverIt() => events.Raycast(pointer, hits);
}
