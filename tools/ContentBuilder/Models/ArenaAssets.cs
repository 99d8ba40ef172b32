using System.Text.Json;
using ContentBuilder.Arenas;
using ContentBuilder.Shapes;
using Engine.Graphics;

namespace ContentBuilder.Models;

/// <summary>The meshes of an arena; what stands where and the cameras are in its template.</summary>
public static class ArenaAssets
{
    public static IEnumerable<Asset> Lampyard()
    {
        var yard = new Lampyard().Build();
        yield return Mesh("Common/Arenas/Lampyard/set", yard.Set);
        yield return Mesh("Common/Arenas/Lampyard/backdrop", yard.Backdrop);
        yield return Mesh("Common/Arenas/Lampyard/foreground", Foreground.Court());
    }

    public static IEnumerable<Asset> Millpond()
    {
        var pond = new Millpond().Build();
        yield return Mesh("Common/Arenas/Millpond/set", pond.Set);
        yield return Mesh("Common/Arenas/Millpond/backdrop", pond.Backdrop);
        yield return Mesh("Common/Arenas/Millpond/water", pond.Water);
        yield return Mesh("Common/Arenas/Millpond/wheel", pond.Wheel);
    }

    public static IEnumerable<Asset> Snuffery()
    {
        var tower = new Snuffery().Build();
        yield return Mesh("Common/Arenas/Snuffery/set", tower.Set);
        yield return Mesh("Common/Arenas/Snuffery/backdrop", tower.Backdrop);
    }

    public static IEnumerable<Asset> Valley()
    {
        var valley = new Valley().Build();
        foreach (var (i, slice) in Arenas.Valley.Slices(valley.Set).Index()) yield return Mesh($"Common/Arenas/Valley/set_{i}", slice);
        foreach (var (i, slice) in Arenas.Valley.Slices(valley.Meadow).Index()) yield return Mesh($"Common/Arenas/Valley/meadow_{i}", slice);
        yield return Mesh("Common/Arenas/Valley/backdrop", valley.Backdrop);
        yield return Mesh("Common/Arenas/Valley/water", valley.Water);
        yield return Mesh("Common/Arenas/Valley/wheel", PondProps.Wheel());
        yield return Mesh("Common/Arenas/Valley/pine", Props.Tree(71, 4.6f));
        yield return Mesh("Common/Arenas/Valley/bird", ValleyProps.Bird());
        yield return Mesh("Common/Arenas/Valley/wing", ValleyProps.Wing());
        yield return Mesh("Common/Arenas/Valley/tree_near", ValleyProps.LampTree());
        yield return Mesh("Common/Arenas/Valley/tree_middle", Simplifier.Reduce(ValleyProps.LampTree(), 1400));
        yield return Mesh("Common/Arenas/Valley/tree_far", Simplifier.Reduce(ValleyProps.LampTree(), 500));
        yield return new Asset("Common/Arenas/Valley/tuft", "mesh", MeshFile.Write(ValleyGrass.Tuft())) { Bundle = "Common/Arenas/Valley" };
        yield return ValleyGrass.Meadow();
        yield return Ground("Common/Arenas/Valley/ground", valley.Footing);
    }

    /// <summary>In the bundle of the arena itself, which comes from the package server as one file.</summary>
    public static IEnumerable<Asset> GrandFair()
    {
        var fair = new GrandFair().Build();
        yield return Mesh("Common/Arenas/GrandFair/set", fair.Set) with { Bundle = "Scenes/Battle/GrandFair" };
        yield return Mesh("Common/Arenas/GrandFair/backdrop", fair.Backdrop) with { Bundle = "Scenes/Battle/GrandFair" };
    }

    /// <summary>Things that also stand alone.</summary>
    public static IEnumerable<Asset> SingleProps()
    {
        yield return Mesh("Common/Props/notice_board", Props.NoticeBoard());
        yield return Mesh("Common/Props/garland", Props.Bunting(new(-2.4f, 0, 0), new(2.4f, 0.2f, 0), 0.5f, 11));
        yield return Mesh("Common/Props/campfire", Props.Campfire());
        yield return Mesh("Common/Props/leaf", Props.Leaf());
        yield return Mesh("Common/Props/cask", Props.Cask());
        yield return Mesh("Common/Props/bell", TowerProps.Bell(0.42f));
        yield return Mesh("Common/Props/finger", Props.Finger());
        yield return Mesh("Common/Props/dark_glass", Props.DarkGlass());
        yield return Mesh("Common/Props/snuffer", TowerProps.Snuffer());
        yield return Mesh("Common/Props/lamp_post", Props.LampPost(true, 2));
        yield return Mesh("Common/Props/lamp_post_dark", Props.LampPost(false, 2));
        yield return Mesh("Common/Props/plate", GalleryProps.Plate());
        yield return Mesh("Common/Props/candle", GalleryProps.Candle());
        yield return Mesh("Common/Props/gauge", GalleryProps.Gauge());
        yield return Mesh("Common/Props/tulip", GalleryProps.Tulip(false));
        yield return Mesh("Common/Props/tulip_open", GalleryProps.Tulip(true));
        yield return Mesh("Common/Props/pillar", GalleryProps.Pillar());
        yield return Mesh("Common/Props/globe", GalleryProps.Globe());
        yield return Mesh("Common/Props/moth", GalleryProps.Moth());
        yield return Mesh("Common/Props/mirror_frame", GalleryProps.Frame(1, 1.6f, 0.15f));
        yield return Mesh("Common/Props/slide_frame", GalleryProps.Frame(1.6f, 0.9f, 0.6f));
    }

    private static Asset Ground(string path, Footing footing)
    {
        var corners = footing.Triangles.Select(static at => new[] { at.X, 0, at.Y }).ToArray();
        var mesh = new { type = "NavMesh", name = "ground", fields = new { Vertices = corners, Triangles = Enumerable.Range(0, corners.Length) } };
        return new Asset(path, "data", JsonSerializer.SerializeToUtf8Bytes(mesh)) { Bundle = path[..path.LastIndexOf('/')] };
    }

    private static Asset Mesh(string path, Shape shape) =>
        new(path, "mesh", MeshFile.Write(ShapeMesh.From(shape, path))) { Bundle = path[..path.LastIndexOf('/')] };
}
