namespace Game.StartUp.Developer;

/// <summary>Turns a picture's shape into distances from its edge, once, and saves that as a picture.</summary>
[OwnContentOnly]
public sealed class SDFtest : Component
{
    public bool ifUpdate = true;
    public int foreachCount;
    public float factor = 1;
    public float edgeOffset = 0.1f;
    public Texture? inputTexture;
    public RawImage? image;
    public string folderPath = "";

    private RenderTarget? tex;

    public static void SaveCacheImage(Texture? image, string folderPath, string imageName)
    {
        if (string.IsNullOrEmpty(folderPath) || string.IsNullOrEmpty(imageName) || image == null) return;
        if (!Directory.Exists(folderPath))
        {
            GameConsole.Error("cls:PageViewShowControl cls:SaveCacheImage info:CacheFoder  isn't exist, path:!" + folderPath);
            return;
        }
        try
        {
            File.WriteAllBytes(Path.Combine(folderPath, imageName), image.EncodePng());
        }
        catch (Exception e)
        {
            GameConsole.Error("cls:PageViewShowControl cls:SaveCacheImage ExceptionInfo:" + e);
        }
    }

    protected override void OnStart()
    {
        if (inputTexture == null) return;
        tex = new(inputTexture.Width, inputTexture.Height, 24);
        if (image == null) return;
        image.Texture = tex;
        image.SetNativeSize();
    }

    protected override void OnUpdate()
    {
        if (!ifUpdate || inputTexture == null || tex == null) return;
        ifUpdate = false;
        Compute(inputTexture, tex);
        var result = new Texture(tex.Width, tex.Height);
        RenderTarget.Active = tex;
        result.ReadTarget(new(0, 0, tex.Width, tex.Height));
        RenderTarget.Active = null;
        SaveCacheImage(result, folderPath, inputTexture.Name + "_SDF.png");
        result.DestroyNow();
        GameConsole.Info("Compute Over");
    }

    protected override void OnDestroy()
    {
        if (tex != null) tex.DestroyNow();
    }

    private void Compute(Texture input, RenderTarget result)
    {
        if (LumoMaterialCreater.CreateMaterial("SDF", "Hidden/Tools/DistanceField") is not { } material) return;
        material.Set("foreachCount", foreachCount);
        material.Set("width", input.Width);
        material.Set("height", input.Height);
        material.Set("scale", MathF.Sqrt(input.Width * input.Width + input.Height * input.Height));
        material.Set("factor", factor);
        material.Set("edgeOffset", edgeOffset);
        var between = RenderTarget.Take(input.Width, input.Height);
        var commands = new CommandList("SDF");
        commands.Copy(input, between, material, 0);
        commands.Copy(between, result, material, 1);
        commands.Execute();
        RenderTarget.Release(between);
        material.DestroyNow();
    }
}
