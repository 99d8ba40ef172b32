/*
 * Turns one built figure into the assets it needs: a skinned mesh, sampled clips, controllers,
 * materials, templates and dissolve settings. Make drives it all and yields the assets one by one,
 * first those of the plain figure, then those of its dyed looks. The pieces find each other only
 * through text: "asset:" paths, "#" node paths inside a template, and bone paths that name the
 * tracks of a clip. So Template and BonePath must agree on how bones are nested, and bones are
 * listed in the order of FigureBone wherever they are listed.
 */
using System.Text;
using System.Text.Json.Nodes;
using ContentBuilder.Clips;
using ContentBuilder.Figures;
using ContentBuilder.Pictures;
using ContentBuilder.Shapes;
using Engine.Animation;
using Engine.Graphics;

namespace ContentBuilder.Models;

/// <summary>Everything that a figure is on disk: mesh, clips, controller, and a template for each way it is shown.</summary>
public static class FigureAssets
{
    /// <summary>
    /// Names a look and also selects it: Make compares each look with this text to decide which one
    /// gets a story template.
    /// </summary>
    public const string Skin = "1011";

    /// <summary>
    /// Samples per second. Sample divides frame numbers by it to get seconds, so a clip of 45
    /// frames lasts 1.5 seconds.
    /// </summary>
    private const float ClipRate = 30;

    /// <summary>The place of each attach point: a bone ("" is the figure's foot), and how it moves from there.</summary>
    private static readonly (string Name, FigureBone? Bone, Func<Figure, Vector3> At)[] Points =
    [
        ("Point_Shadow", null, _ => Vector3.Zero),
        ("Point_Camera", null, _ => new Vector3(0, 0.9f, 0)),
        ("Point_Hp", null, figure => new Vector3(0, figure.Top + 0.12f, 0)),
        ("Point_Chest", FigureBone.Body, _ => new Vector3(0, 0.1f, 0)),
        ("Point_Head", FigureBone.Head, _ => new Vector3(0, 0.15f, 0)),
        ("Point_Top", FigureBone.Head, figure => new Vector3(0, figure.Top + 0.1f - figure.Rest(FigureBone.Head).Y, 0)),
        ("Point_Hand_R", FigureBone.HandR, _ => Vector3.Zero),
        ("Point_Hand_L", FigureBone.HandL, _ => Vector3.Zero),
    ];

    /// <summary>The node that shows the whole figure.</summary>
    public const string Body = "mesh";

    /// <summary>
    /// The node below the wick. The skin's bone list, the tree and the HealthScale part all refer
    /// to it, so they share this name.
    /// </summary>
    private const string Flame = "flame";

    /// <summary>
    /// A Rate above zero makes the glow loop without bursts, so the Count of 0 has no effect.
    /// IsWhole picks the "_over" material of the dot.
    /// </summary>
    private static readonly Sparks Glow = new("dot", 0, Palette.Lamp.Step(-0.1f)) { Rate = 2, Life = 1, Size = 0.48f, Alpha = 0.4f, IsWhole = true, Room = new(0.01f), Grow = (0.8f, 1, 0.8f), At = new(0, 0.03f, 0) };

    /// <summary>
    /// Must stay below Points: static fields are set in the order of the text, and above it this
    /// would read null.
    /// </summary>
    public static readonly string[] PointNames = [.. Points.Select(point => point.Name)];

    /// <summary>
    /// Runs lazily: nothing is built until somebody enumerates the result, and enumerating twice
    /// does the work twice.
    /// </summary>
    public static IEnumerable<Asset> Make(Figure figure)
    {
        figure.Build();
        string home = "Common/Roles/" + figure.Name, roles = "Roles/" + figure.Name;
        // The clip is dropped here, before the clips and the controller are written, so that the
        // controller names no clip that has no asset.
        FigureClip[] clips = [.. FigureClips.For(figure).Where(clip => figure is not PaperWisp || clip.Name != "stand_1")];

        yield return new Asset(home + "/mesh", "mesh", MeshFile.Write(ShapeMesh.From(figure))) { Bundle = home };
        foreach (var clip in clips) yield return new Asset($"{home}/{clip.Name}", "clip", ClipFile.Write(Sample(figure, clip))) { Bundle = home };
        // The clips are named twice, as text inside the data and in Uses; both come from the same
        // array and so cannot drift apart.
        yield return new Asset(home + "/controller", "data", Controller(home, clips)) { Bundle = home, Uses = [.. clips.Select(clip => $"{home}/{clip.Name}")] };

        // One material serves all templates of the plain figure; only its path goes into them.
        var paint = Paint(home, figure.Name);
        yield return paint;
        yield return Template($"{roles}/prf_{figure.Name}", figure, home + "/mesh", paint.Path);
        yield return Template(roles + "/high", figure, home + "/mesh", paint.Path);
        if (!StoryClips.Has(figure)) yield return Template($"{roles}/{figure.Name}_juqing", figure, home + "/mesh", paint.Path);
        else
        {
            var acts = StoryClips.All();
            foreach (var clip in acts) yield return new Asset($"{home}/{clip.Name}", "clip", ClipFile.Write(Sample(figure, clip))) { Bundle = home };
            // The story clips go first because Controller takes its default state from the first
            // clip. The battle clips behind them were already written above and are only referred
            // to.
            yield return new Asset(home + "/story", "data", Controller(home, [.. acts, .. clips])) { Bundle = home, Uses = [.. acts.Concat(clips).Select(clip => $"{home}/{clip.Name}")] };
            yield return Template($"{roles}/{figure.Name}_juqing", figure, home + "/mesh", paint.Path, "story");
        }
        yield return BurnAway(figure.Name);
        yield return FadeLikePaper(figure.Name);
        yield return FadeLikePaper(figure.Name + "_juqing");
        // A look differs in the colours of its vertices and in its material. Bones, clips and
        // controllers are those of the plain figure.
        foreach ((var look, var glows, var tint) in LooksOf(figure))
        {
            // A fresh mesh for each look, since the dye replaces its colours and must not build on
            // those of the look before.
            var dyed = ShapeMesh.From(figure);
            dyed.Colors = [.. dyed.Colors.Select(color => Dyed(color, tint))];
            yield return new Asset($"{home}/mesh_{look}", "mesh", MeshFile.Write(dyed)) { Bundle = home };
            var dye = Paint(home, $"{figure.Name}_{look}", glows);
            yield return dye;
            yield return Template($"{roles}/prf_{figure.Name}_{look}", figure, $"{home}/mesh_{look}", dye.Path);
            yield return BurnAway($"{figure.Name}_{look}");
            // This template asks for the "story" controller, which is written only when
            // StoryClips.Has accepts the figure. Give this look only to such a figure.
            if (look == Skin) yield return Template($"{roles}_{look}/{figure.Name}_{look}_juqing", figure, $"{home}/mesh_{look}", dye.Path, "story");
        }
    }

    /// <summary>Each look has its own, so that one figure can glow by itself; effects know it by its name.</summary>
    private static Asset Paint(string home, string name, bool glows = false)
    {
        // Both variants use the same shader. The glowing one adds a keyword and a colour whose
        // red, 1.08, goes beyond 1.
        var look = glows
            ? """{ "shader": "Duskhollow/Figure", "keywords": ["SECONDORDER"], "values": { "_Color": [1.08, 0.96, 0.9, 1] } }"""u8
            : """{ "shader": "Duskhollow/Figure" }"""u8;
        return new($"{home}/{name}_paint", "material", look.ToArray()) { Bundle = home };
    }

    /// <summary>In battles the figures go up in embers, from the feet on.</summary>
    private static Asset BurnAway(string name) => Dissolve($"ScriptableConfig/DissolveCfg/{name}/{name}_dissolve_cfg", Palette.Ember, 1.6f, 1.5f, 0.09f);

    /// <summary>In stories they leave like paper in the wind.</summary>
    private static Asset FadeLikePaper(string name) => Dissolve($"ScriptableConfig/StoryDissolveCfg/{name}/{name}_story_dissolve_cfg", Palette.Cream, 2.4f, 0.2f, 0.05f);

    private static Asset Dissolve(string path, Vector3 edge, float seconds, float glow, float width)
    {
        // Times are given as parts of the whole and become seconds here. At 1.6 seconds,
        // Between(0.35f, 1) runs from 0.56 to 1.6, just where the disappearing highlight, 0 to
        // 0.35, has its end.
        JsonObject Between(float from, float to) => new() { ["StartTime"] = from * seconds, ["EndTime"] = to * seconds };
        var settings = new JsonObject
        {
            ["type"] = "RoleDissolveEffectSO", ["name"] = path[(path.LastIndexOf('/') + 1)..],
            ["fields"] = new JsonObject
            {
                ["_noiseTexture"] = "asset:" + EffectPictures.Noise, ["_noiseTexScale"] = new JsonArray(0.9, 0.9), ["_DissoveDistanceEffect"] = 0.45,
                ["_DissoveColor"] = new JsonArray(edge.X, edge.Y, edge.Z, 1), ["_hdrIntensity"] = glow, ["_DissoveEdgeLenth"] = width, ["_totalTime"] = seconds,
                ["_dissoveAppearTimeline"] = Between(0, 0.75f), ["_highlightAppearTimeline"] = Between(0.35f, 1),
                ["_highlightDisappearTimeline"] = Between(0, 0.35f), ["_dissoveDisappearTimeline"] = Between(0.2f, 1),
            },
        };
        // The noise picture is named in Uses too, as the settings mention it only as text.
        return new Asset(path, "data", Encoding.UTF8.GetBytes(settings.ToJsonString())) { Uses = [EffectPictures.Noise] };
    }

    /// <summary>For Tansy a skin in the colours of the pond, and the form that burns; for the boss the dress of the next season.</summary>
    private static (string, bool, Func<Vector3, Vector3>)[] LooksOf(Figure figure) => figure switch
    {
        Tansy => [(Skin, false, InSkin), ("kindled", true, color => Vector3.Lerp(color, color.X > 0.6f ? Palette.Lamp : Palette.Berry, 0.45f))],
        GrandmotherSnuffer => [("autumn", false, InAutumn)],
        _ => [],
    };

    /// <summary>What was green and violet is berry and ember.</summary>
    private static Vector3 InAutumn(Vector3 color) =>
        color.X > MathF.Max(color.Y, color.Z) * 1.05f ? color : Vector3.Lerp(color, color.Y > color.Z ? Palette.Ember : Palette.Berry, 0.6f) * (0.55f + color.Length() * 0.4f);

    /// <summary>
    /// Warm colours, with red more than 1.25 times blue, swap red and blue and gain some green:
    /// (0.8, 0.5, 0.2) becomes about (0.23, 0.6, 0.73). Greys and cool colours stay as they are.
    /// </summary>
    public static Vector3 InSkin(Vector3 color) =>
        color.X > color.Z * 1.25f ? new Vector3(color.Z * 0.9f + 0.05f, color.Y * 0.75f + 0.22f, color.X * 0.85f + 0.05f) : color;

    /// <summary>
    /// Only red, green and blue are dyed. Alpha passes through untouched, because in these meshes a
    /// zero there marks what shines by itself.
    /// </summary>
    private static Color Dyed(Color color, Func<Vector3, Vector3> dye)
    {
        var c = dye(new Vector3(color.R, color.G, color.B));
        return new Color(c.X, c.Y, c.Z, color.A);
    }

    /// <summary>
    /// Makes all bones as loose nodes first, then hangs them into each other. The look only changes
    /// the path, mesh and material passed in; the figure supplies the skeleton.
    /// </summary>
    private static Asset Template(string path, Figure figure, string mesh, string material, string controller = "controller")
    {
        // The array is indexed by the number of the bone, here and in BoneNames, so the values of
        // FigureBone must run from 0 without gaps.
        JsonObject[] bones = [.. Enum.GetValues<FigureBone>().Select(bone => new JsonObject
        {
            ["name"] = Figure.BoneNames[(int)bone], ["at"] = Numbers(Local(figure, bone)), ["children"] = new JsonArray(),
        })];
        // The bones stand in the same order as the bind poses and the bone numbers in the weights
        // from ShapeMesh.From; another order would tie vertices to the wrong nodes. With a heart,
        // the wick's vertices follow the flame node, which has no offset of its own and so rests
        // where the wick does.
        var skin = Part("SkinnedRenderer", new JsonObject
        {
            ["Mesh"] = "asset:" + mesh, ["Materials"] = new JsonArray("asset:" + material), ["RootBone"] = "#root", ["CastsShadows"] = true,
            ["Bones"] = new JsonArray([.. Enum.GetValues<FigureBone>().Select(bone => (JsonNode)("#" + BonePath(bone) + (figure.HasHeart && bone == FigureBone.Wick ? "/" + Flame : "")))]),
        });
        // Everything directly under the template: the mesh node, the bones without a parent, and
        // the points without a bone.
        var below = new JsonArray(new JsonObject { ["name"] = Body, ["parts"] = new JsonArray(skin) });
        // the clips move the wick, the health of the bearer the flame on it
        if (figure.HasHeart) bones[(int)FigureBone.Wick]["children"]!.AsArray().Add(new JsonObject { ["name"] = Flame, ["children"] = new JsonArray(Glow.ToNode("glow")) });
        // A JSON node can have only one parent, so each bone is added exactly once. Children may
        // still be added to a bone that already hangs in the tree.
        foreach (var bone in Enum.GetValues<FigureBone>())
            if (Figure.ParentOf(bone) is { } parent) bones[(int)parent]["children"]!.AsArray().Add(bones[(int)bone]);
            else below.Add(bones[(int)bone]);
        foreach ((var name, var bone, var at) in Points)
        {
            // This figure has no such point in its template, although PointNames lists it.
            if (figure is PaperWisp && name == "Point_Head") continue;
            // The offset counts from the bone, not from the foot. For Point_Top the head's own
            // height is therefore taken off: with a top of 1.5 and a head at 1.1 it is 0.5, which
            // ends at 1.6.
            var point = new JsonObject { ["name"] = name, ["at"] = Numbers(at(figure)) };
            if (bone is { } b) bones[(int)b]["children"]!.AsArray().Add(point);
            else below.Add(point);
        }
        // The controller's path comes from the figure's name, not from the template's, so dyed
        // looks play through the same controller.
        var parts = new JsonArray(Part("Animator", new JsonObject { ["Controller"] = $"asset:Common/Roles/{figure.Name}/{controller}" }), Part("RolePoint", []), Part("AnimationEvents", []));
        if (figure.HasHeart) parts.Add(Part("HealthScale", new JsonObject { ["Part"] = $"#{BonePath(FigureBone.Wick)}/{Flame}", ["Figure"] = "#" + Body }));
        var tree = new JsonObject
        {
            ["name"] = path[(path.LastIndexOf('/') + 1)..], ["layer"] = "WorldObject",
            ["parts"] = parts,
            ["children"] = below,
        };
        return new Asset(path, "template", Encoding.UTF8.GetBytes(tree.ToJsonString()));
    }

    private static JsonObject Part(string type, JsonObject fields) => new() { ["type"] = type, ["fields"] = fields };

    /// <summary>
    /// Five decimals keep the small errors of float subtraction out of the text.
    /// </summary>
    private static JsonArray Numbers(Vector3 v) => [MathF.Round(v.X, 5), MathF.Round(v.Y, 5), MathF.Round(v.Z, 5)];

    /// <summary>
    /// Rest places are measured from the figure's origin, nodes from their parent. A plain
    /// difference is enough as the bind poses hold no rotation: a bone at height 1.1 under one at
    /// 0.7 gets 0.4.
    /// </summary>
    private static Vector3 Local(Figure figure, FigureBone bone) =>
        figure.Rest(bone) - (Figure.ParentOf(bone) is { } parent ? figure.Rest(parent) : Vector3.Zero);

    /// <summary>
    /// Climbs to the topmost bone and joins the names downward, as in "parent/child". Tracks and
    /// "#" references both rely on it matching the nesting made in Template.
    /// </summary>
    private static string BonePath(FigureBone bone)
    {
        var name = Figure.BoneNames[(int)bone];
        return Figure.ParentOf(bone) is { } parent ? $"{BonePath(parent)}/{name}" : name;
    }

    /// <summary>
    /// Bakes a clip into evenly spaced samples, one track for each bone and each TrackPart.
    /// </summary>
    private static AnimationClip Sample(Figure figure, FigureClip clip)
    {
        // One more than the frames, as both ends are sampled: 30 frames give 31 samples, from 0 to
        // 1 second.
        var count = clip.Frames + 1;
        var bones = Enum.GetValues<FigureBone>();
        // The second index is 0 for place, 1 for rotation and 2 for scale. It is read back below
        // with the number of TrackPart, so the two must keep the same order.
        var samples = new Vector4[bones.Length, 3][];
        for (var b = 0; b < bones.Length; b++)
            for (var part = 0; part < 3; part++) samples[b, part] = new Vector4[count];
        var pose = new Pose();
        for (var i = 0; i < count; i++)
        {
            // The last sample of a loop is taken at time 0, so that its end equals its start and
            // no jump shows. In a loop of 60 frames, sample 60 repeats sample 0.
            clip.At(clip.Loop && i == count - 1 ? 0 : i / ClipRate, pose);
            for (var b = 0; b < bones.Length; b++)
            {
                var act = pose[bones[b]];
                var turn = Rotations.FromEuler(act.Turn);
                // A track replaces the node's place, so the rest offset is added to the movement.
                // Without it a still bone would fall onto its parent.
                samples[b, 0][i] = new Vector4(Local(figure, bones[b]) + act.Move, 0);
                samples[b, 1][i] = new Vector4(turn.X, turn.Y, turn.Z, turn.W);
                samples[b, 2][i] = new Vector4(act.Scale, 0);
            }
        }
        var tracks = new List<TransformTrack>();
        for (var b = 0; b < bones.Length; b++)
            foreach (var part in Enum.GetValues<TrackPart>())
                tracks.Add(TransformTrack.FromSamples(BonePath(bones[b]), part, samples[b, (int)part], ClipRate));
        // Length is turned from frames into seconds, while mark.At goes over as it is.
        return new AnimationClip
        {
            Name = clip.Name, Length = clip.Frames / ClipRate, Loop = clip.Loop, Tracks = [.. tracks],
            Events = [.. clip.Marks.Select(mark => new ClipEvent { Time = mark.At, Method = "EventMsg", Text = mark.Key })],
        };
    }

    /// <summary>The number "state" leads from anywhere to the clip of that place in the animation table.</summary>
    private static byte[] Controller(string home, FigureClip[] clips)
    {
        var states = new JsonArray();
        var ways = new JsonArray();
        foreach (var clip in clips)
        {
            states.Add(new JsonObject { ["Name"] = clip.Name, ["Clip"] = $"asset:{home}/{clip.Name}" });
            // Such a clip has a state but no transition, so no number leads to it. The numbers are
            // places in Order, not in clips: leaving a clip out does not shift the others. The
            // parameter starts at -1, which is no clip's place.
            if (!FigureClips.Order.Contains(clip.Name)) continue;
            ways.Add(new JsonObject
            {
                ["To"] = clip.Name, ["Seconds"] = 0.08,
                ["Conditions"] = new JsonArray(new JsonObject { ["Parameter"] = "state", ["Value"] = Array.IndexOf(FigureClips.Order, clip.Name) }),
            });
        }
        // Expects at least one clip, and an "idle_1" among them when "run_1" comes first.
        var layer = new JsonObject { ["Name"] = "Base", ["DefaultState"] = clips[0].Name == "run_1" ? "idle_1" : clips[0].Name, ["States"] = states, ["Transitions"] = ways };
        // until somebody chooses a state, a figure does what it is told by name
        return Encoding.UTF8.GetBytes(new JsonObject
        {
            ["type"] = "AnimationController", ["name"] = "controller",
            ["fields"] = new JsonObject { ["Parameters"] = new JsonArray(new JsonObject { ["Name"] = "state", ["Value"] = -1 }), ["Layers"] = new JsonArray(layer) },
        }.ToJsonString());
    }
}
