/*
 * Lends render targets and counts them, so each New needs one Release. It also makes and keeps the
 * material with which Copy turns a picture over. Count and material are held per world, and errors
 * are not thrown but go to OnThowError, unheard if nobody has subscribed.
 */
namespace Game.Cameras.Captures;

/// <summary>Render textures on loan, counted.</summary>
public static class RenderTextureUtility
{
    private const string ReverseShader = "Hidden/PostEffect/Reverse";

    private static readonly PerWorld<int> m_RequestRTNum = new();
    private static readonly PerWorld<Material?> m_ReverseMat = new();

    public static Action<Exception>? OnThowError;

    public enum FormatDef
    {
        Normal = 0,
        Depth = 1,
        Half = 2,
        ColorBuffer = 4,
        Default = 7,
        DefaultHDR = 9,
        Float = 11,
    }

    public enum DepthDef
    {
        NoDepth = 0,
        D16 = 16,
        D24 = 24,
        D32 = 32,
    }

    public enum AntiAliasingDef
    {
        NoAntiAliasing = 1,
        X2 = 2,
        X4 = 4,
        X8 = 8,
    }

    /// <summary>Taken and not given back.</summary>
    public static int RequestRTNum => m_RequestRTNum.Value;

    /// <summary>Turns pictures upside down. Null while its shader is missing.</summary>
    public static Material? ReverseMat
    {
        get
        {
            // Taken by reference, so that the assignment below stores the new material for later
            // calls. A failed search stores nothing and is repeated, and reported, at the next
            // access.
            ref var material = ref m_ReverseMat.Value;
            if (ShaderBridge.IsUsable(material)) return material;
            if (ShaderBridge.Find(ReverseShader) is { } shader) return material = new(shader);
            OnThowError?.Invoke(new InvalidOperationException(
                $"** RenderTextureUtility.create ReverseMat Error :: Can not Find the Shader : {ReverseShader} , create ReverseMat fail."));
            return null;
        }
    }

    // Colours are never converted, so that the fifth value changes nothing.
    public static RenderTarget New(
        int width, int height, int depthBuffer = 0, TextureFormat format = TextureFormat.Default, int readWrite = 0, int antiAliasing = 1)
    {
        m_RequestRTNum.Value++;
        return RenderTarget.Take(width, height, depthBuffer, format, antiAliasing);
    }

    public static void Release(RenderTarget? renderTexture)
    {
        // Counts down even for null. One New and two Releases give 0 and then -1, which is
        // reported; the target is still passed on for release.
        if (--m_RequestRTNum.Value < 0)
            OnThowError?.Invoke(new InvalidOperationException(
                "RenderTexture exceeds the lower limit! Some RenderTexture has not been created using the New method, but it is disposed using the Release method."));
        RenderTarget.Release(renderTexture);
    }

    /// <summary>
    /// While the shader is missing, reverse passes null just as a plain copy does.
    /// </summary>
    public static void Copy(Texture srcRt, RenderTarget? tarRt, bool reverse) => Draw.Copy(srcRt, tarRt, reverse ? ReverseMat : null);
}
