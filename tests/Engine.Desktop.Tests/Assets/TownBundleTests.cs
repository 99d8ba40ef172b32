using System.Text;
using Engine.Assets;
using Engine.Audio;
using Engine.Desktop.Graphics;
using Engine.Tests;

namespace Engine.Desktop.Tests.Assets;

/// <summary>A bundle as the game has them: a template with a picture and a sound.</summary>
public sealed class TownBundleTests : IDisposable
{
    private readonly SilentAudioDevice audio = new();
    private readonly TestWorld world;
    private readonly Bundle bundle;

    public TownBundleTests()
    {
        world = new(new(Audio: audio));
        RenderPipeline.Start(new RecordingDevice(), new SkiaImageCodec());
        StoredTypes.Register(typeof(Node).Assembly);
        const string template = """
            { "name": "Lamp", "parts": [
              { "type": "SpriteRenderer", "fields": { "Sprite": "asset:town/lamp" } },
              { "type": "SoundPlayer", "fields": { "Sound": "asset:town/hum", "Loop": true, "PlayOnEnable": true } } ] }
            """;
        var picture = new Texture(8, 8).EncodePng();
        var stream = new MemoryStream();
        BundleWriter.Write(stream, "town.ab",
        [
            new("town/Lamp post", "template", "post.json", Encoding.UTF8.GetBytes(template), "town/lamp", "town/hum"),
            new("town/lamp", "sprite", "lamp.sprite.json", SpriteText.Write("town/lamp", new(0, 0, 8, 8), new(0.5f)), "town/lamp"),
            new("town/lamp", "texture", "lamp.texture", new TextureFile(picture).Write()),
            new("town/hum", "sound", "hum.ogg", "a humming"u8.ToArray()),
        ]);
        bundle = Bundle.Open(stream.ToArray())!;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void Closing_it_leaves_living_things_empty_and_silent()
    {
        var load = bundle.LoadAsync("lamp POST", typeof(Node));
        world.RunUntil(() => load.IsDone);
        var template = (Node)load.Result!;
        var post = template.Clone();
        new Node("eye").Add<Camera>().Transform.Position = new(0, 0, -5);
        world.RunUntil(() => audio.Voices.Count == 1);
        Assert.True(post.Get<SpriteRenderer>()!.Sprite != null);
        Assert.Equal("Lamp post", template.Name);

        bundle.Close(destroyAssets: true);
        world.RunFrames(2);
        Assert.True(template == null && post != null);
        Assert.True(post.Get<SpriteRenderer>()!.Sprite == null);
        Assert.Empty(audio.Voices);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void One_name_may_stand_for_a_sprite_and_its_texture()
    {
        Assert.IsType<Sprite>(bundle.Load("lamp", typeof(Sprite)));
        Assert.Same(bundle.Load<Sprite>("lamp")!.Texture, bundle.Load("lamp", typeof(Texture)));
        Assert.Null(bundle.Load("lamp", typeof(Material)));
        Assert.Equal(4, bundle.LoadAll(typeof(EngineObject)).Length);
    }
}
