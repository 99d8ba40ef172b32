/*
 * Checks that quality levels reach the screen size and the separate switches of the picture.
 * GraphicsQualityManager takes either a whole template or a single level, and the results are read
 * from RenderQuality, the main camera and static flags. As these outlive a test, Dispose puts them
 * back.
 */
using Game.Cameras;
using Game.Effects;
using Game.Scenery;
using Game.Scenery.Grass;
using Game.Scenery.Water;

namespace Game.Tests.Scenery;

public sealed class QualityTests : IDisposable
{
    private readonly GameWorld game = new();

    public void Dispose()
    {
        // This has to happen while the world still exists.
        GraphicsQualityManager.Instance.SetTemplateLevel(0);
        (CGrassRenderer.IsRenderer, CMirrorReflection.IsMirror, EffectLevel.S_IsHigh) = (true, true, true);
        game.Dispose();
    }

    [Theory]
    [InlineData(EQualityLevel.UItra, 480, 1280, 720)]
    [InlineData(EQualityLevel.High, 480, 933, 525)]
    [InlineData(EQualityLevel.High, 320, 1088, 612)]
    [InlineData(EQualityLevel.Low, 0, 870, 489)]
    public void Fine_screens_are_drawn_with_fewer_pixels(EQualityLevel level, float dpi, int width, int height)
    {
        game.World.Window.Dpi = dpi;
        game.World.RunFrames();
        GraphicsQualityManager.Instance.SetResolutionLevel(EQualityLevel.Low);
        GraphicsQualityManager.Instance.UpdateCurrentResolution();
        GraphicsQualityManager.Instance.SetResolutionLevel(level);
        // Both sides shrink by the same share and fractions are dropped: at 480 dpi the share fits
        // 350 / 480, so 1280 becomes 933.3 and then 933. Without a known dpi the low level comes
        // to 0.68, and 489.6 becomes 489.
        Assert.Equal((width, height), (Screen.Width, Screen.Height));
    }

    [Fact]
    public void A_choice_of_the_player_reaches_every_part_of_the_picture()
    {
        var node = new Node("quality") { Active = false };
        var quality = node.Add<GraphicsQualityManager>();
        // The templates are filled in before the node wakes.
        StoredText.ReadFields(quality, """
            { "_lowLevel": { "Model": "Low", "Texture": "Low", "Effect": "Low", "Water": "Low", "AntiAliasing": "Low", "Shadow": "Low", "PostProcess": "Low" },
              "_midleLevel": { "Shadow": "Middle", "Water": "Middle", "PostProcess": "Low", "Grass": true, "HDR": true } }
            """);
        node.Active = true;
        GraphicsManager.CreateInstance(null);
        game.World.RunFrames();

        quality.SetTemplateLevel(2);
        // The values stand in the order that State joins them.
        Assert.Equal("230 0 2 True Medium True True True 200 True", State());
        // A level below the range ends at the low template.
        quality.SetTemplateLevel(-1);
        Assert.Equal("210 1 0 False Low False False False 100 False", State());
        quality.SetPostProcessLevel(EQualityLevel.High);
        Assert.True(GraphicsManager.Instance.CPostProcessLayer!.Enabled);
        // Choosing one level by itself must leave the others as the template set them.
        Assert.Equal(EQualityLevel.Low, quality.GetModelLevel());

        static string State() => string.Join(' ',
            RenderQuality.ShaderDetail, RenderQuality.MipLimit, RenderQuality.Samples, RenderQuality.Shadows, RenderQuality.ShadowDetail,
            GraphicsManager.Instance.MainCamera.AllowHdr, GraphicsManager.Instance.CPostProcessLayer!.Enabled, CGrassRenderer.IsRenderer,
            CSimpleWater.LOD, CMirrorReflection.IsMirror);
    }
}
