/*
 * Draws the camera once more into a small off-screen target and writes the encoded picture to a
 * file. ScreenShotStart settles the path and starts the Capture routine, which waits for the end
 * of the frame, calls Draw and saves the bytes. Captureing is set for as long as that routine runs
 * and turns further requests away. The folder is static, so all instances share it, and
 * GetInstance gives the one created last.
 */
using System.Collections;

namespace Game.App.View;

/// <summary>Saves what a camera sees as a small picture, an eighth of the screen wide and high.</summary>
public sealed class TextureUtil : Component
{
    private const int Fraction = 8;

    private static TextureUtil? _instance;
    private static string? _TextureURL;

    public Camera? MainCamera;

    public bool Captureing { get; private set; }

    /// <summary>Where the pictures go: a folder among the player's own, unless another is set.</summary>
    public string TextureURL
    {
        get
        {
            // Worked out at the first read and then kept. Creating the folder here belongs to the
            // default path only.
            if (_TextureURL is not null) return _TextureURL;
            // DoNotVerify returns the path even if the folder does not exist yet; an empty answer
            // leads to the persistent folder instead.
            var pictures = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);
            _TextureURL = (pictures.Length > 0 ? pictures : Path.Combine(Application.PersistentFolder, "Pictures")) + "/Test";
            Directory.CreateDirectory(_TextureURL);
            return _TextureURL;
        }
        set => _TextureURL = ScriptFences.ToWrite(value);
    }

    public string GetFileNameToTime => $"tb_{DateTime.UtcNow.ToFileTimeUtc()}.jpg";

    public static TextureUtil? GetInstance() => _instance;

    /// <summary>One at a time: while a picture is being taken, nothing happens.</summary>
    public void ScreenShotStart(string? parem)
    {
        if (Captureing) return;
        var name = string.IsNullOrEmpty(parem) ? GetFileNameToTime : parem;
        if (SafePath.TryCombine(TextureURL, name, out var path)) StartRoutine(Capture(path));
        else GameConsole.Error($"'{name}' leads out of the folder for pictures");
    }

    protected override void OnCreate() => _instance = this;

    private IEnumerator Capture(string path)
    {
        Captureing = true;
        try
        {
            yield return Wait.EndOfFrame;
            // Whole-number division: a screen of 1920 by 1080 gives 240 by 135.
            File.WriteAllBytes(path, Draw(MainCamera!, Screen.Width / Fraction, Screen.Height / Fraction));
            yield return null;
        }
        finally
        {
            // Runs also when drawing or writing throws; otherwise the flag would stay set and
            // block every later picture.
            Captureing = false;
        }
    }

    private static byte[] Draw(Camera camera, int width, int height)
    {
        // Both are changed below and put back in the finally block, so the camera goes on drawing
        // to where it did before, even after a failure.
        var (shownIn, active) = (camera.Target, RenderTarget.Active);
        var target = new RenderTarget(width, height);
        var texture = new Texture(width, height, TextureFormat.Rgb8);
        try
        {
            camera.Target = target;
            camera.Draw();
            RenderTarget.Active = target;
            texture.ReadTarget(new(0, 0, width, height));
            return texture.EncodePng();
        }
        finally
        {
            camera.Target = shownIn;
            RenderTarget.Active = active;
            target.Destroy();
            texture.Destroy();
        }
    }
}
