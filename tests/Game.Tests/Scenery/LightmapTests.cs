/*
 * Checks that lightmaps are counted by use and keep their index in SceneLook.Lightmaps, since
 * renderers hold on to that index. The first test drives LightmapManager with single steps, the
 * second goes through a scene part that is switched on and off.
 */
using Game.Scenery.Lightmaps;

namespace Game.Tests.Scenery;

public sealed class LightmapTests : IDisposable
{
    private readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    /// <param name="steps">"+a" brings a map, "-a" takes one use of it away.</param>
    [Theory]
    [InlineData("+a +b +a", "a b")]
    [InlineData("+a +b +c -b", "a a c")]
    [InlineData("+a +b +c -a", "b b c")]
    [InlineData("+a +b +c -b +d", "a d c")]
    [InlineData("+a +a -a", "a")]
    [InlineData("+a +a -a -a", "")]
    [InlineData("+a -b -b", "a")]
    public void Places_in_the_scenes_list_never_move(string steps, string list)
    {
        var manager = LightmapManager.CreateInstance(null);
        var maps = "abcd".ToDictionary(name => name, name => new Texture(1, 1) { Name = name.ToString() });
        var places = new Dictionary<char, int>();
        foreach (var step in steps.Split(' '))
        {
            if (step[0] == '-') manager.DisposeLightmapData(maps[step[1]], null, null);
            else places[step[1]] = manager.GetLightMapIndex(maps[step[1]], null, null);
        }
        // A freed place in the middle is filled with a map still in use, so "+a +b +c -b" shows "a
        // a c", and the next new map takes it over. The list empties only when the last use is
        // gone, and taking away an unknown map changes nothing.
        var shown = SceneLook.Lightmaps.Select(entry => entry.Color!.Name).ToArray();
        Assert.Equal(list, string.Join(' ', shown));
        Assert.Equal(-1, manager.GetLightMapIndex(null, null, null));
    }

    [Fact]
    public void A_part_of_the_scene_brings_its_maps_and_takes_them_away()
    {
        var renderer = new Node("part") { Active = false }.Add<MeshRenderer>();
        var data = renderer.Node.Add<EvPLightmapData>();
        data.lightmapColor = new(1, 1);
        data.SaveLightmap(5, new(0.5f, 0.5f, 0, 0));
        renderer.Node.Active = true;
        game.World.RunFrames();
        // The renderer gets the place in the live list, 0, and not the saved index 5.
        Assert.Equal((0, 0.5f), (renderer.LightmapIndex, renderer.LightmapScaleOffset.X));
        renderer.Node.Active = false;
        Assert.Equal((-1, 0), (renderer.LightmapIndex, SceneLook.Lightmaps.Length));
    }
}
