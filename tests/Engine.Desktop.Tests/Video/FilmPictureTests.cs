using Engine.Desktop.Tests.Graphics;
using Engine.Desktop.Video;
using Engine.Video;

namespace Engine.Desktop.Tests.Video;

public sealed class FilmPictureTests
{
    [Fact]
    public void A_film_fills_the_target_on_the_graphics_card()
    {
        var file = Path.GetTempFileName();
        SmallFilm.Write(file, 60);
        using var world = new WindowWorld();
        using var device = new VlcDevice("--aout=dummy");
        EngineServices.Start(new(Video: device));
        var player = new Node("film").Add<FilmPlayer>();
        (player.Film, player.Target) = (new(file, 2), new(200, 100));
        long shown = 0;
        player.FrameShown += index => shown = index;
        player.Play();
        for (var end = DateTime.UtcNow.AddSeconds(20); shown < 30 && DateTime.UtcNow < end; Thread.Sleep(5)) world.RunFrames();

        // Picture n is n * 2 in grey, with a white lower left quarter.
        Assert.InRange(shown, 30, 59);
        Assert.Equal(255, ColorAt(10, 10).R);
        Assert.Equal(255, ColorAt(90, 40).R);
        foreach (var (x, y) in ((int, int)[])[(110, 10), (10, 60), (190, 90)]) Assert.InRange(ColorAt(x, y).R, 45, 118);
        Assert.Empty(world.TakeErrors());
        player.Stop();
        File.Delete(file);

        Color32 ColorAt(int x, int y)
        {
            var pixel = new Texture(1, 1);
            RenderTarget.Active = player.Target;
            pixel.ReadTarget(new(x, y, 1, 1));
            RenderTarget.Active = null;
            return pixel.Sample(0.5f, 0.5f);
        }
    }
}
