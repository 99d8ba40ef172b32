/// <summary>Draws figures and films into textures for the interface. Whoever asks for the same thing shares one texture.</summary>
public class RenderToTextureManager : ModelBase
{
    private const int DepthBits = 16;

    private static readonly Vector3 mDefaultTargetPosOffset = new(0, 0, 10);
    /// <summary>High above the world, one stage beside the other.</summary>
    private static readonly Vector3 mRTWorldPosOffsetPerOne = new(100, 0, 0);

    private static Material? _UIDefaultNoAlphaMaterial;

    private readonly Dictionary<int, RenderToTextureInfo> mRenderToTextureCacheMap = [];
    private Vector3 mNextRTInitWorldPos = new(0, 1000, 0);

    public static RenderToTextureManager Inst => SingleManager.Instance.GetInstance<RenderToTextureManager>()!;

    /// <summary>For what a camera has drawn on a clear ground.</summary>
    public static Material? UIDefaultNoAlphaMaterial
    {
        get
        {
            if (!ShaderBridge.IsUsable(_UIDefaultNoAlphaMaterial))
                ShaderModel.Inst.CreateMaterial("TempDefaultNoAlphaMat", "UI/DefaultNoAlpha", static made => _UIDefaultNoAlphaMaterial = made);
            return _UIDefaultNoAlphaMaterial;
        }
    }

    /// <summary>Moves the figure onto a stage of its own.</summary>
    public Texture? RenderToRT(Node? go, int rtwidth, int rtheight, float orthographicsize, Vector3? targetposoffset = null)
    {
        if (go == null)
        {
            GameConsole.Error("RT不支持传空路径!");
            return null;
        }
        if (Share(go.InstanceId) is { } shared) return shared;
        var stage = new Node(go.Name + "RTCamera");
        stage.Transform.Position = mNextRTInitWorldPos;
        var texture = Add(go.InstanceId, stage, rtwidth, rtheight);
        var camera = stage.Add<Camera>();
        (camera.Orthographic, camera.OrthographicSize) = (true, orthographicsize);
        (camera.AllowHdr, camera.AllowSamples) = (false, false);
        (camera.Clear, camera.Background) = (CameraClear.Color, Color.Clear);
        camera.Target = texture;
        go.Transform.SetParent(stage.Transform, keepWorld: true);
        go.Transform.LocalPosition = targetposoffset ?? mDefaultTargetPosOffset;
        mNextRTInitWorldPos += mRTWorldPosOffsetPerOne;
        return texture;
    }

    public Texture? RenderToRT(Camera? targetCam, int rtwidth, int rtheight)
    {
        if (targetCam == null)
        {
            GameConsole.Error("传入空相机!");
            return null;
        }
        var key = targetCam.Node.InstanceId;
        return Share(key) ?? (targetCam.Target = Add(key, targetCam.Node, rtwidth, rtheight));
    }

    /// <summary>Somebody else draws into it.</summary>
    public Texture CreateRenderTexture(int instanceID, int rtwidth, int rtheight)
    {
        if (Share(instanceID) is { } shared) return shared;
        mNextRTInitWorldPos += mRTWorldPosOffsetPerOne;
        return Add(instanceID, null, rtwidth, rtheight);
    }

    public bool ReleaseRT(int uid)
    {
        if (uid == 0 || !mRenderToTextureCacheMap.TryGetValue(uid, out var info))
        {
            GameConsole.Error(uid == 0 ? "无法释放uid为0的RT信息!" : $"找不到实例对象UID:{uid}的RT信息!");
            return false;
        }
        info.Release();
        if (info.TryDispose()) mRenderToTextureCacheMap.Remove(uid);
        return true;
    }

    public override void Dispose()
    {
        base.Dispose();
        foreach (var info in mRenderToTextureCacheMap.Values)
        {
            while (!info.TryDispose()) info.Release();
        }
        mRenderToTextureCacheMap.Clear();
        if (_UIDefaultNoAlphaMaterial != null) _UIDefaultNoAlphaMaterial.Destroy();
        _UIDefaultNoAlphaMaterial = null;
    }

    private RenderTarget? Share(int key)
    {
        if (!mRenderToTextureCacheMap.TryGetValue(key, out var info)) return null;
        info.Retain();
        return info.RTTexture;
    }

    private RenderTarget Add(int key, Node? stage, int width, int height)
    {
        var texture = RenderTarget.Take(width, height, DepthBits, TextureFormat.Rgba8);
        var info = mRenderToTextureCacheMap[key] = new(key, stage, texture);
        info.Retain();
        return texture;
    }
}
