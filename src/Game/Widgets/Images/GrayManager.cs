using System.Runtime.CompilerServices;

namespace Game.Widgets.Images;

/// <summary>Takes the colours out of pictures, texts and outlines, and brings them back.</summary>
public static class GrayManager
{
    private static readonly Color Tint = new(0.299f, 0.587f, 0.114f, 0.4f), GrayOutline = new(0.02f, 0.02f, 0.02f);
    private const string DefaultFontShader = "UI/Default Font";

    // Most of what is grey disappears as it is, and must not be kept by this.
    private static readonly ConditionalWeakTable<EngineObject, StrongBox<Color>> OldColorsForGray = [];
    private static readonly ConditionalWeakTable<Transform, Material?> OldMaterialsForGray = [];
    private static Material? _DefGrayMaterial;

    public static Material? DefGrayMaterial
    {
        get
        {
            Init();
            return _DefGrayMaterial;
        }
    }

    /// <summary>No game has made one yet: texts in the default shader keep their look.</summary>
    public static Material? DefFontMaterial { get; set; }

    public static void Init()
    {
        if (ShaderBridge.IsUsable(_DefGrayMaterial)) return;
        ShaderModel.Inst.CreateMaterial("gray", "UI/Gray", static made =>
        {
            made.Set("_GrayTint", Tint);
            _DefGrayMaterial = made;
        });
    }

    public static void SetGray(Graphic image, bool isGray)
    {
        if (isGray)
        {
            if (OldMaterialsForGray.TryAdd(image.Transform, image.Material)) image.Material = DefGrayMaterial;
        }
        else if (OldMaterialsForGray.Remove(image.Transform, out var old)) image.Material = old;
    }

    /// <summary>Of a grey picture the one that comes back.</summary>
    public static Material? MaterialOf(Graphic image) => OldMaterialsForGray.TryGetValue(image.Transform, out var old) ? old : image.Material;

    /// <summary>A grey picture stays grey.</summary>
    public static void SetMaterial(Graphic image, Material? material)
    {
        if (OldMaterialsForGray.TryGetValue(image.Transform, out _)) OldMaterialsForGray.AddOrUpdate(image.Transform, material);
        else image.Material = material;
    }

    /// <summary>The pictures on the node itself.</summary>
    public static void SetGaryWithAllChildren(Transform trans, bool bGray)
    {
        if (trans.Node.Get<LumoRawImage>() is { } raw) SetGray(raw, bGray);
        if (trans.Node.Get<LumoImage>() is { } image) SetGray(image, bGray);
    }

    public static void RemoveMateril(Transform t) => OldMaterialsForGray.Remove(t);

    public static void ProcessTextSetGray(Label text, bool isGray)
    {
        if (!isGray)
        {
            if (OldColorsForGray.Remove(text, out var old)) text.Color = old.Value;
            return;
        }
        if (text.Material is { } material && material.Shader.Name == DefaultFontShader)
        {
            if (DefFontMaterial == null)
            {
                Log.Warning("LumoButtom.setGray :: can not find the Shader<Custom/Fonts/Default Font>");
                return;
            }
            text.Material = DefFontMaterial;
        }
        OldColorsForGray.TryAdd(text, new(text.Color));
        text.Color = Color.White with { A = text.Color.A };
    }

    /// <summary>Only texts in the default shader change.</summary>
    public static void ProcessTextSetGray(LumoTextIncSprites text, bool isGray)
    {
        if (!isGray || text.Material is { } material && material.Shader.Name == DefaultFontShader) ProcessTextSetGray((Label)text, isGray);
    }

    public static void ProcessOutlineSetGray(Outline line, bool isGray)
    {
        if (isGray)
        {
            OldColorsForGray.TryAdd(line, new(line.Color));
            line.Color = GrayOutline with { A = line.Color.A };
        }
        else if (OldColorsForGray.Remove(line, out var old)) line.Color = old.Value;
    }
}
