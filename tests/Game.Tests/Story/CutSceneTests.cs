/*
 * Tests cut scenes: how a CinemaClip collects its characters, effects and mount points, when it
 * starts to play, and what it gives back. The load hook only notes each request in asked, so a
 * test decides when a character arrives by calling Done itself. The unload hook fills returned,
 * and the play event adds to heard. Scenes are built with Place before the CinemaClip is added, as
 * the clip sets the loading going.
 */
using Engine.Animation;
using Game.Assets.Facades;
using Game.Story.Cinema;

namespace Game.Tests.Story;

public sealed class CutSceneTests : IDisposable
{
    private readonly GameWorld game = new();
    private readonly List<(string Path, Action<Node?, object?[]?>? Done)> asked = [];
    private readonly List<Node?> returned = [];
    private readonly List<string> heard = [];

    public CutSceneTests()
    {
        game.Finish();
        ResourcesLoadBridge.LoadTemplateHook = (path, done, _) => asked.Add((path, done));
        ResourcesLoadBridge.UnLoadTemplateHook = (node, _) => returned.Add(node);
        CinemaSystem.AddEventListener(CinemaSystem.EventDef_OnPlay, (_, _) => heard.Add("plays"));
    }

    /// <summary>
    /// The hooks are static and would outlive the test, so they are cleared here, including the one
    /// that a single test sets.
    /// </summary>
    public void Dispose()
    {
        (ResourcesLoadBridge.LoadTemplateHook, ResourcesLoadBridge.UnLoadTemplateHook, CinemaSystem.LoadDynamicCharacterHook) = (null, null, null);
        game.Dispose();
    }

    [Fact]
    public void It_begins_when_everybody_is_there_and_gives_everything_back()
    {
        var (scene, fox, lamp) = (NewScene(), new Node("fox"), new Node("lamp"));
        var stage = new Node("stage", scene.Transform);
        var place = Place<CinemaCharacter>(stage, "hero", "Roles/Fox");
        Place<CinemaEffect>(stage, "light", "Effect/Lamp");
        scene.Add<CinemaClip>();
        game.World.RunFrames(3);
        Assert.Equal(["Roles/Fox", "Effect/Lamp"], asked.Select(static load => load.Path));
        asked[0].Done!(fox, null);
        game.World.RunFrames(3);
        // One of two has arrived, which is not enough to begin.
        Assert.Empty(heard);
        asked[1].Done!(lamp, null);
        game.World.RunFrames(2);
        Assert.Equal(["plays"], heard);

        // The character keeps following its place after the start, so moving the place moves the
        // fox.
        place.Transform.Position = new(4, 0, 1);
        game.World.RunFrames(2);
        Assert.Equal(new Vector3(4, 0, 1), fox.Transform.Position);

        // Hidden by hand, as an animation might do. Ending the scene must show the stage again, or
        // the next showing would begin without it.
        stage.Active = false;
        scene.Active = false;
        Assert.True(stage.Active);
        Assert.Equal([fox, lamp], returned);
        // Shown and hidden again with no frame between: the load is asked for at once, as
        // asked[2], and is still open when the scene ends.
        scene.Active = true;
        scene.Active = false;
        // what arrives now has nobody to go to
        var late = new Node("late");
        asked[2].Done!(late, null);
        Assert.Same(late, returned[^1]);
    }

    [Fact]
    public void A_hand_is_found_also_on_somebody_who_comes_late()
    {
        var scene = NewScene();
        var hero = Place<CinemaCharacter>(scene, "hero", "Roles/Fox");
        var lamp = Place<CinemaDynamicMountPoint>(scene, "lamp", "fox/hand");
        (lamp.m_mpRoot, lamp.m_SyncPosition) = (hero.Node, true);
        scene.Add<CinemaClip>();
        // Longer than the fifteen frames within which the search in the next test gives up. The
        // tries must therefore not be used up while the hero is still being loaded.
        game.World.RunFrames(20);
        var fox = new Node("fox");
        new Node("hand", fox.Transform).Transform.Position = new(0, 2, 0);
        // The hand lies inside the fox, so the path "fox/hand" can be resolved only from this
        // moment.
        asked[0].Done!(fox, null);
        game.World.RunFrames(3);
        Assert.Equal((1, new Vector3(0, 2, 0)), (heard.Count, lamp.Transform.Position));
    }

    [Fact]
    public void Nobody_is_waited_for_who_never_comes()
    {
        var scene = NewScene();
        // No LoadDynamicCharacterHook is set in this test, so nobody supplies the guest, and the
        // scene must not wait for one.
        Place<CinemaCharacter>(scene, "guest", "").Type = CinemaCharacterType.Dynamic;
        var hand = Place<CinemaDynamicMountPoint>(scene, "hand", "body/hand");
        hand.m_mpRoot = new("nobody");
        var found = Place<CinemaDynamicMountPoint>(scene, "other hand", "body/hand");
        found.m_mpRoot = new("somebody");
        found.m_SyncPosition = true;
        var body = new Node("body", found.m_mpRoot.Transform);
        scene.Add<CinemaClip>();
        game.World.RunFrames(4);
        // The body was there from the start but its hand comes four frames later, so the search
        // has to be repeated and not made just once.
        new Node("hand", body.Transform).Transform.Position = new(0, 2, 0);
        game.World.RunFrames(5);
        // The other mount point, whose root has no children, still holds the scene back after nine
        // frames. By the fifteenth the search has given up with an error and the scene plays.
        Assert.Empty(heard);
        game.World.RunFrames(6);
        Assert.Equal(["plays"], heard);
        Assert.Equal(new Vector3(0, 2, 0), found.Transform.Position);
        Assert.Contains(game.World.TakeErrors(), static line => line.Contains("Out of finding times"));
    }

    [Fact]
    public void The_scene_says_by_numbers_what_a_character_does()
    {
        var scene = NewScene();
        var place = Place<CinemaCharacter>(scene, "hero", "Roles/Fox");
        place.stateSets = place.stateSets2 = ["stand", "walk", "wave"];
        (place.BehaviourID, place.BehaviourID2, place.UseCrossFade2, place.CrossFadeDuration2) = (0, 2.7f, true, 0.5f);
        scene.Add<CinemaClip>();
        game.World.RunFrames();
        var fox = new Node("fox").Add<Animator>();
        // The first layer starts in "walk" because entry 0 is "stand"; had 0 been carried out, the
        // fox would stand. BehaviourID2 acts on the layer with index 2, so three are needed.
        fox.Controller = new() { Layers = [Layer("walk"), Layer("stand"), Layer("stand")] };
        asked[0].Done!(fox.Node, null);
        game.World.RunFrames(3);
        // 0 is what everybody begins with: nothing is asked for
        Assert.Equal((true, true), (fox.GetCurrent(0).IsNamed("walk"), fox.GetNext(2).IsNamed("wave")));
        place.BehaviourID = 2;
        game.World.RunFrames(2);
        Assert.True(fox.GetCurrent(0).IsNamed("wave"));
        // Beyond the three names, so the fox goes on waving, while the speed set along with it
        // still takes effect.
        place.BehaviourID = 7;
        place.Speed = 2;
        game.World.RunFrames(2);
        Assert.Equal((true, 2), (fox.GetCurrent(0).IsNamed("wave"), fox.Speed));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_second_showing_looks_like_the_first(bool isSupplied)
    {
        var scene = NewScene();
        var place = Place<CinemaCharacter>(scene, "hero", "Roles/Fox");
        if (isSupplied) place.Type = CinemaCharacterType.Prebinding;
        place.stateSets = place.stateSets3 = ["stand", "walk", "wave"];
        (place.BehaviourID, place.BehaviourID3, place.Scale) = (2, 1, 3);
        // Used when the character is supplied from outside (Prebinding); otherwise the test
        // answers the noted load itself, one for each showing.
        CinemaSystem.LoadDynamicCharacterHook = _ => Fox();
        scene.Add<CinemaClip>();
        for (var showing = 0; showing < 2; showing++)
        {
            scene.Active = true;
            game.World.RunFrames();
            // Every showing gets a new fox that begins with "stand", while the IDs on the place
            // have not changed since the last one. They must be applied again, or the second fox
            // would just stand there.
            if (!isSupplied) asked[showing].Done!(Fox(), null);
            game.World.RunFrames(3);
            var fox = place.LoadedObject!.Get<Animator>()!;
            // BehaviourID3 works on layer 3, which is why the fox below has four layers.
            Assert.Equal((true, true, new Vector3(3)), (fox.GetCurrent(0).IsNamed("wave"), fox.GetCurrent(3).IsNamed("walk"), fox.Transform.LocalScale));
            scene.Active = false;
        }

        static Node Fox()
        {
            var fox = new Node("fox").Add<Animator>();
            fox.Controller = new() { Layers = [Layer("stand"), Layer("stand"), Layer("stand"), Layer("stand")] };
            return fox.Node;
        }
    }

    [Fact]
    public void Stone_gives_every_material_its_own_shader_back()
    {
        // The third shader is never handed to the component, which has to find it by its name; the
        // name must therefore match the one it looks for.
        Shader[] looks = [.. new[] { "Skin", "Cloth", "Scene/Toon/Toon - Standard - Rock" }.Select(static name => new Shader(ShaderText.Parse($$"""
            shader "{{name}}"
            pass
              vertex { gl_Position = vec4(0.0); }
              fragment { result = vec4(1.0); }
            """)))];
        var figure = new Node("figure");
        var parts = looks[..2].Select(look => new Node("part", figure.Transform).Add<SkinnedRenderer>()).ToArray();
        // Two different shaders, so that remembering a single one for the whole figure would fail
        // the last check.
        for (var i = 0; i < 2; i++) parts[i].Material = new(looks[i]);
        var rock = figure.Add<CinemaRoleRock>();
        game.World.RunFrames(2);
        Assert.All(parts, part => Assert.Same(looks[2], part.Material!.Shader));
        rock.DestroyNow();
        Assert.Equal(looks[..2], parts.Select(static part => part.Material!.Shader));
    }

    [Fact]
    public void Marks_of_the_animation_reach_the_one_responder()
    {
        var scene = NewScene();
        var clip = scene.Add<CinemaClip>();
        var (first, second) = (new Notes(), new Notes());
        CinemaSystem.RegisterEventResponserAndStart(first);
        // There is one responder at a time: the second takes the place of the first, which stops
        // listening and hears nothing.
        CinemaSystem.RegisterEventResponserAndStart(second);
        // The name of the method stands before the first @ and the message between the first and
        // the second; "rest" is dropped. Without an @ the message is empty.
        clip.DispatchEvent("FadeInOut@in|0.5@rest");
        clip.DispatchEvent("DestoryClip");
        CinemaSystem.ClearEventResponser();
        // Nobody is registered any more, so this must neither add a line nor give the scene back a
        // second time.
        clip.DispatchEvent("DestoryClip");
        Assert.Equal((false, 0, false), (first.isListening, first.Lines.Count, second.isListening));
        Assert.Equal(["in|0.5", ""], second.Lines);
        Assert.Equal([scene], returned);
    }

    private static ControllerLayer Layer(string first) => new()
    {
        DefaultState = first,
        States = [.. new[] { "stand", "walk", "wave" }.Select(static name => new ControllerState { Name = name, Clip = new() { Name = name, Length = 1, Loop = true } })],
    };

    private static Node NewScene() => new("scene");

    /// <summary>
    /// The path is set only after the component has been added, so it must not be read before the
    /// clip starts.
    /// </summary>
    private static T Place<T>(Node parent, string name, string asset) where T : CinemaObject, new()
    {
        var place = new Node(name, parent.Transform).Add<T>();
        place.m_loadAssetPath = asset;
        return place;
    }

    private sealed class Notes : CinemaEventResponser
    {
        public List<string> Lines { get; } = [];

        public override void FadeInOut(CinemaClip? clip, string message) => Lines.Add(message);

        public override void DestoryClip(CinemaClip? clip, string message)
        {
            Lines.Add(message);
            // The base method is what gives the scene back, and the test counts on that.
            base.DestoryClip(clip, message);
        }
    }
}
