/*
 * Checks the helpers around the screen, files, web requests and reflection against a GameWorld
 * that each test owns. Most tests build a node with one component, feed it input or settings, run
 * some frames and look at the result, because input, captures, delays and web answers take effect
 * as frames pass. The web test also runs a real HttpListener, so it alternates between awaiting
 * the server side and running frames for the client side. Written files stay in the world's own
 * folder.
 */
using System.Buffers.Binary;
using System.Net;
using Game.App.Helpers;
using Game.App.View;

namespace Game.Tests.App;

public sealed class ScreenHelperTests : IDisposable
{
    private readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The rectangle is centred on (200, 100) and measures 200 by 100, so it spans 100 to 300
    /// across and 50 to 150 up. Two opposite corners count as inside, and one unit past the right
    /// edge doesn't.
    /// </summary>
    [Theory]
    [InlineData(300, 150, true)]
    [InlineData(100, 50, true)]
    [InlineData(301, 100, false)]
    public void The_edge_of_a_rectangle_is_inside(float x, float y, bool isInside)
    {
        var rect = new Node("Button").Add<UiRect>();
        (rect.Position, rect.SizeDelta) = (new(200, 100, 0), new(200, 100));
        game.Input.Move(x, y);
        game.World.RunFrames();
        Assert.Equal(isInside, UIUtils.CheckMousePointInRect(rect));
        UIUtils.ScreenPointToLocalPointInRectangle(rect, out var localX, out var localY);
        Assert.Equal((x - 200, y - 100), (localX, localY));
    }

    [Fact]
    public void The_pointer_stands_on_the_ground_unless_it_looks_along_it()
    {
        var camera = new Node("Main Camera") { Tag = Camera.MainTag }.Add<Camera>();
        camera.Transform.Position = new(0, 5, 0);
        game.Input.Move(640, 360);
        game.World.RunFrames();
        // The camera looks level from height 5, so its ray runs parallel to the plane at height 0
        // and never meets it. The result is 0 with all coordinates cleared.
        UIUtils.GetWorldPosByScreenPointInMainCamera(0, 0, 0, out var hit, out var x, out var y, out var z);
        Assert.Equal((0, 0f, 0f, 0f), (hit, x, y, z));
        camera.Transform.Euler = new(45, 0, 0);
        // Tilted 45 degrees down, the ray moves forward as far as it falls. From height 5 to the
        // plane at height 1 that is 4, which gives (0, 1, 4).
        UIUtils.GetWorldPosByScreenPointInMainCamera(0, 1, 0, out hit, out x, out y, out z);
        Assert.Equal(1, hit);
        Assert.Equal(0, (new Vector3(x, y, z) - new Vector3(0, 1, 4)).Length(), 1e-3f);
    }

    [Fact]
    public void A_failed_picture_leaves_the_game_on_the_screen()
    {
        var shot = new Node("Shots").Add<TextureUtil>();
        var camera = shot.MainCamera = new Node("Camera").Add<Camera>();
        // The folder doesn't exist, so saving fails. The capture must still end, with the camera
        // and the active target back on the screen, or later frames would be drawn into the
        // picture.
        shot.TextureURL = Path.Combine(game.World.Folder, "missing");
        shot.ScreenShotStart("small.jpg");
        game.World.RunFrames(3);
        Assert.NotEmpty(game.World.TakeErrors());
        Assert.Equal((false, null, null), (shot.Captureing, camera.Target, RenderTarget.Active));

        shot.TextureURL = game.World.Folder;
        shot.ScreenShotStart("small.jpg");
        // A capture is still pending here, so this second request is dropped, not queued.
        shot.ScreenShotStart("dropped.jpg");
        game.World.RunFrames(3);
        var png = File.ReadAllBytes(Path.Combine(game.World.Folder, "small.jpg"));
        // A PNG header holds the width at byte 16 and the height at byte 20, both big-endian. The
        // content is PNG in spite of the .jpg name.
        Assert.Equal((160, 90), (BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(16)), BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(20))));
        Assert.False(File.Exists(Path.Combine(game.World.Folder, "dropped.jpg")));
    }

    [Fact]
    public void Text_is_cut_between_characters()
    {
        var font = new Font("Blocks", [new byte[1]]);
        var width = font.GetAdvance('a', 20, FontStyle.Normal);
        Assert.Equal("ab..", Cut("abc", 2.5f));
        Assert.Equal("abc", Cut("abc", 3));
        // The limit falls inside the emoji, after half the width of its first surrogate. Both
        // halves must go, as a lone surrogate is not a valid character.
        Assert.Equal("a..", Cut("a😀b", 1 + 0.5f * font.GetAdvance('\ud83d', 20, FontStyle.Normal) / width));

        // Widths are given in multiples of the letter a, so the cases don't depend on the font's
        // actual advance.
        string Cut(string text, float letters) => GameUtility.FilterTextByPixelWidth(text, font, 20, letters * width, "..");
    }

    [Fact]
    public void Delays_count_frames_and_game_time()
    {
        var host = new Node("host");
        var called = new List<string>();
        // Without a host nothing is scheduled: the call returns null and the action never runs.
        Assert.Null(GameUtility.DelayRun(null, 0, () => called.Add("never")));
        GameUtility.DelayDo(host, 0, () => called.Add("next"));
        GameUtility.DelayRun(host.Get<RoutineHostBase>(), 0.5f, () => called.Add("later"));
        Assert.Empty(called);
        // A delay of 0 still waits for the next frame. The half second counts in game time and is
        // over after 16 frames in all.
        game.World.RunFrames();
        Assert.Equal(["next"], called);
        game.World.RunFrames(15);
        Assert.Equal(["next", "later"], called);
        host.Active = false;
        // A sleeping host still gets a handle back, but its action doesn't run while the host is
        // inactive.
        Assert.NotNull(GameUtility.DelayDo(host, 0, () => called.Add("asleep")));
        game.World.RunFrames(2);
        Assert.Equal(2, called.Count);
    }

    [Fact]
    public async Task Only_good_answers_reach_the_scripts()
    {
        using var server = new HttpListener();
        var address = $"http://127.0.0.1:{FreePort()}/";
        server.Prefixes.Add(address);
        server.Start();
        var web = new Node("CommonWebRequest").Add<CommonWebRequest>();
        var answers = new List<string>();
        // Both callbacks write to one list and cut the address off, leaving entries such as "a:"
        // plus the body. That shows the order of the answers as well as their text.
        CommonWebRequest.CallLuaGet = CommonWebRequest.CallLuaPost = (url, body) => answers.Add(url[address.Length..] + ":" + body);

        web.CommonWebRequestGet(address + "a", "secret");
        // The server echoes the token header and the content type, so the expected text proves
        // what the client sent.
        await Answer(200, request => $"{request.Headers["Auth-Token"]} {request.ContentType}");
        game.World.RunUntil(() => answers.Count == 1);
        web.CommonWebRequestPost(address + "b", "{}", null);
        // The null token adds nothing to the echoed body, so "{}" alone also shows that no token
        // header arrived.
        await Answer(200, request => new StreamReader(request.InputStream).ReadToEnd() + request.Headers["Auth-Token"]);
        web.CommonWebRequestGet(address + "c", null);
        // The body of a 500 answer must not reach the callbacks, which is why the list stays at
        // two entries.
        await Answer(500, _ => "broken");
        game.World.RunUntil(() => answers.Count == 2);
        Assert.Equal(["a:secret application/json", "b:{}"], answers);

        web.CommonWebRequestGet(address + "d", null);
        var silent = await server.GetContextAsync();
        // After 501 frames without an answer the request has been given up, so a late reply must
        // change nothing. The server closes without blocking because the client may no longer be
        // reading.
        game.World.RunFrames(501);
        silent.Response.Close("late"u8.ToArray(), willBlock: false);
        game.World.RunFrames(3);
        Assert.Equal(2, answers.Count);

        async Task Answer(int status, Func<HttpListenerRequest, string> text)
        {
            var context = await server.GetContextAsync();
            context.Response.StatusCode = status;
            context.Response.Close(System.Text.Encoding.UTF8.GetBytes(text(context.Request)), willBlock: true);
        }
    }

    [Fact]
    public void Files_are_replaced_and_folders_made()
    {
        var folder = Path.Combine(game.World.Folder, "new/er");
        var file = Path.Combine(folder, "a.txt");
        LumoIO.WriteAllText(file, "text");
        // Text made of blanks is refused with false, and the content already in the file stays.
        Assert.False(LumoIO.SaveStringToFile(file, "   "));
        Assert.Equal("text", LumoIO.ReadStringFormFile(file));
        Assert.Equal((true, false), (LumoIO.CheckFileExists(folder), LumoIO.CheckFileExists(file)));
        // The listed file is left out while its folder is still created, so the copy of "er"
        // exists but is empty.
        LumoIO.CopyDirectory(game.World.Folder + "/new", game.World.Folder + "/copy", [file], isIgnoreSame: false);
        Assert.Empty(Directory.GetFiles(game.World.Folder + "/copy/er"));
        // Only the content goes. GetFiles would throw if the folder itself were removed.
        LumoIO.ClearDir(folder);
        Assert.Empty(Directory.GetFiles(folder));
    }

    [Fact]
    public void Members_are_reached_by_name()
    {
        var shot = new Node("Shots").Add<TextureUtil>();
        Assert.True(LumoRefExtends.SetPublicField(shot, "MainCamera", null));
        Assert.False(LumoRefExtends.SetPublicField(shot, "Nothing", 1));
        // A property setter is an ordinary method named with the prefix set_, so it can be called
        // by name. Unknown fields and methods give false or null, not an exception.
        LumoRefExtends.InvokePublicMethod(shot, "set_TextureURL", "here");
        Assert.Equal("here", shot.TextureURL);
        Assert.Null(LumoRefExtends.InvokePublicMethod(shot, "Nothing"));
        Assert.Equal((true, false), (LumoRefExtends.GetSerializeField(typeof(Atlas), "code") is not null, LumoRefExtends.GetSerializeField(typeof(Atlas), "secret") is not null));
        Assert.Equal(["Name", "code"], LumoRefExtends.GetAllSerializeFields(typeof(Atlas)).Keys);
    }

    [Fact]
    public void A_checked_model_gets_its_own_materials_back()
    {
        var model = new Node("Model").Add<MeshRenderer>();
        var shader = Shader.Find("Hidden/Copy")!;
        Material[] own = [new(shader), new(shader)];
        model.Materials = own;
        var checker = model.Node.Add<MeshChecker>();
        checker._ckShader = shader;
        // The second round shows that the checker takes hold of the model's own materials again
        // and hasn't kept its checking material as theirs. Both slots share one material while it
        // is enabled, and disabling restores the two at once, without a frame.
        for (var round = 0; round < 2; round++)
        {
            checker.Enabled = true;
            game.World.RunFrames();
            Assert.Same(model.Materials[0], model.Materials[1]);
            checker.Enabled = false;
            Assert.Equal(own, model.Materials);
        }
    }

    /// <summary>
    /// HttpListener needs a definite port in its prefix. The system picks one for the probe, which
    /// is closed on return so that the listener can bind to it.
    /// </summary>
    private static int FreePort()
    {
        using var probe = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    /// <summary>
    /// Private fields of a base class aren't returned when reflection asks the derived type, so
    /// finding code through Atlas means walking up to this class. The Stored mark lets it count as
    /// serialized; secret has none and is left out.
    /// </summary>
    private class Sheet
    {
        [Stored] private int code = 1;
        private readonly int secret = 2;

        public override string ToString() => $"{code}{secret}";
    }

    private sealed class Atlas : Sheet
    {
        public string Name = "";
    }
}
