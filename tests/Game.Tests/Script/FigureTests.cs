/*
 * Checks what scripts can do to figures over time: fade and colour them, tween a colour of their
 * own, and hear the events of animation clips. Each test puts nodes into the Lua globals, starts
 * an effect by script, lets the ScriptWorld run frames and then reads the nodes or the text in
 * heard. Figures carry the Blended shader, whose colour and blend values the effects change on
 * each part's own material; Show turns these into text.
 */
using System.Text;
using Engine.Animation;
using Game.Script;

namespace Game.Tests.Script;

public sealed class FigureTests : IDisposable
{
    /// <summary>
    /// The four blend values start at 1 0 1 0, which is what a part shows before a fade and again
    /// after a reset.
    /// </summary>
    private const string Blended = """
        shader "Test/Blended"
        color _Color 1 1 1 1
        float _srcBlend 1
        float _dstBlend 0
        float _srcAlphaBlend 1
        float _dstAlphaBlend 0
        pass
          vertex   { gl_Position = ToClip(ToWorld(position)); }
          fragment { result = vec4(1.0); }
        """;

    private readonly ScriptWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void AFigureFadesAwayAndComesBack()
    {
        // One material for all parts: a fade that wrote to it directly would also change the
        // inactive part and the shared value checked at the end.
        var shared = new Material(new Shader(ShaderText.Parse(Blended)));
        var role = new Node("role");
        var parts = Enumerable.Range(0, 3).Select(i => new Node("part", role.Transform).Add<MeshRenderer>()).ToArray();
        foreach (var part in parts) part.Material = shared;
        // An inactive part is passed over, so its numbers stay "1 1 0 1 0" throughout.
        parts[2].Node.Active = false;
        world.Globals.Set("role", role);
        world.Run("figures = app.DialogueRoleEx figures.DialogueRoleFadeAway(role, 0.1)");
        Assert.True(role.Active);
        world.RunFrames(6);
        // At its end the fade switches the whole figure off, so the test has to activate it before
        // showing it again.
        Assert.False(role.Active);
        Assert.Equal("0 5 10 1 10, 0 5 10 1 10, 1 1 0 1 0", Show(parts));

        role.Active = true;
        world.Run("figures.DialogueRoleShowUp(role, 0.1)");
        world.RunFrames(6);
        // Showing up restores only the alpha; the blend values 5 10 1 10 stay until
        // ResetDialogueRole puts back 1 0 1 0.
        Assert.Equal("1 5 10 1 10, 1 5 10 1 10, 1 1 0 1 0", Show(parts));
        world.Run("figures.ResetDialogueRole(role) figures.DialogueRoleSetColor(role, { r = 0.5 })");
        Assert.Equal("0 1 0 1 0, 0 1 0 1 0, 1 1 0 1 0", Show(parts));
        // The shared material still has its first value, so the changes went to the parts' own
        // materials.
        Assert.Equal(1, shared.GetFloat("_srcBlend"));
        Assert.Equal(0.5f, parts[0].OwnMaterial!.GetColor("_Color").R);
        Assert.Empty(world.TakeErrors());
    }

    [Fact]
    public void ScriptsMoveAnyColour()
    {
        // The first function gives the starting colour as four numbers, the second receives each
        // step. Linear easing makes the halfway value easy to predict.
        world.Run("""
            heard = ""
            app.TweenEx.To_Color(function() return 1, 0, 0, 1 end, function(r, g, b, a) now = { r, g, b, a } end, { r = 0, g = 0, b = 1, a = 0 }, 1):Eased(app.Ease.Linear)
            """);
        // Exactly half of the one second has passed, which fits 15 steps of 1/30 second in 16
        // frames. The later 20 frames run past the end, and the colour must stop at its target.
        world.RunFrames(16);
        Assert.Equal("0.5, 0, 0.5, 0.5", world.Run("return table.unpack(now)"));
        world.RunFrames(20);
        Assert.Equal("0, 0, 1, 0", world.Run("return table.unpack(now)"));
    }

    /// <summary>
    /// Each order interrupts a fade of 0.2 seconds after three frames. The next 12 frames would be
    /// enough to finish that fade, so a fade left running would overwrite the alpha and switch the
    /// figure off. For the reset, whose alpha is 0 as well, the check that the role is active tells
    /// the difference.
    /// </summary>
    [Theory]
    [InlineData("DialogueRoleShowUp(role, 0.2)", 1)]
    [InlineData("DialogueRoleToColor(role, { r = 1, g = 1, b = 1, a = 0.5 }, 0.2)", 0.5)]
    [InlineData("DialogueRoleSetColor(role, { r = 1, g = 1, b = 1, a = 0.7 })", 0.7)]
    [InlineData("ResetDialogueRole(role)", 0)]
    public void AFigureDoesWhatWasAskedLast(string order, float alpha)
    {
        var role = new Node("role");
        var parts = Enumerable.Range(0, 2).Select(_ => new Node("part", role.Transform).Add<MeshRenderer>()).ToArray();
        foreach (var part in parts) part.Material = new Material(new Shader(ShaderText.Parse(Blended)));
        world.Globals.Set("role", role);
        world.Run("app.DialogueRoleEx.DialogueRoleFadeAway(role, 0.2)");
        world.RunFrames(3);
        world.Run("app.DialogueRoleEx." + order);
        world.RunFrames(12);
        Assert.True(role.Active);
        Assert.All(parts, part => Assert.Equal(alpha, part.OwnMaterial!.GetColor("_Color").A, 3));
    }

    [Fact]
    public void ClipsTellTheScriptsOfTheirMoments()
    {
        // The hook is set on the type, so one function hears both signs; the id it is given tells
        // them apart.
        world.Run("heard = '' app.AnimationEvents.LuaOnAnimationEvents = function(key, id) heard = heard .. key .. id .. ' ' end");
        // The event lies at 0.1 of a clip 0.2 long. Its Method names what is called on the sign's
        // AnimationEvents, and its Text arrives as the key.
        var clip = (AnimationClip)StoredText.Read(Encoding.UTF8.GetBytes("""
            { "type": "AnimationClip", "name": "wave", "fields": { "Length": 0.2, "Events": [ { "Time": 0.1, "Method": "EventMsg", "Text": "end" } ] } }
            """), new NoAssets())!;
        var signs = Enumerable.Range(0, 2).Select(_ => new Node("sign")).ToArray();
        foreach (var sign in signs)
        {
            sign.Add<AnimationEvents>();
            var player = sign.Add<ClipPlayer>();
            player.States = [new() { Name = "wave", Clip = clip }];
            // The frame run here for the second sign also moves the first one on, so the first
            // reaches its event earlier and is heard first.
            world.RunFrames();
            player.Play("wave");
            world.Globals.Set("player", player);
            Assert.Equal("wave", world.Run("return player:GetCurrentState().Name"));
        }
        // Ten frames outlast the clip. Each event must be heard once, and a finished player has no
        // current state.
        world.RunFrames(10);
        Assert.Equal($"end{signs[0].InstanceId} end{signs[1].InstanceId} ", world.Take("heard"));
        Assert.Equal("nil, 0", world.Run("return player:GetCurrentState(), app.AnimatorExtends.GetAnimationClipLength(nil, 'wave')"));
    }

    private static string Show(MeshRenderer[] parts) => string.Join(", ", parts.Select(part =>
    {
        // The order of the numbers is alpha, source and destination blend, then the same two for
        // alpha.
        var own = part.OwnMaterial!;
        return string.Join(' ', own.GetColor("_Color").A, own.GetFloat("_srcBlend"), own.GetFloat("_dstBlend"), own.GetFloat("_srcAlphaBlend"), own.GetFloat("_dstAlphaBlend"));
    }));

    private sealed class NoAssets : IAssetLookup
    {
        public EngineObject? Find(string path, Type type) => null;
        public string? PathOf(EngineObject asset) => null;
    }
}
