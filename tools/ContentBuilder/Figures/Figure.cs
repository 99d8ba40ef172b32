using ContentBuilder.Shapes;

namespace ContentBuilder.Figures;

/// <summary>A finished figure: one mesh whose parts hang on bones, and where each bone rests.</summary>
public abstract class Figure
{
    public static readonly string[] BoneNames =
        ["root", "body", "head", "hand_l", "hand_r", "foot_l", "foot_r", "weapon", "back_1", "back_2", "ear_l", "ear_r", "eye_l", "eye_r", "brow_l", "brow_r", "mouth", "wick"];

    private static readonly FigureBone[] Parents =
    [
        FigureBone.Root, FigureBone.Root, FigureBone.Body, FigureBone.Body, FigureBone.Body, FigureBone.Root, FigureBone.Root, FigureBone.HandR,
        FigureBone.Body, FigureBone.Back1, FigureBone.Head, FigureBone.Head, FigureBone.Head, FigureBone.Head, FigureBone.Head, FigureBone.Head,
        FigureBone.Head, FigureBone.Body,
    ];

    private const int MostTriangles = 3600;

    private readonly Vector3[] rest = new Vector3[BoneNames.Length];
    private readonly Shape flame = new();

    /// <summary>The name in data: templates live below "Roles/Name".</summary>
    public abstract string Name { get; }

    public Shape Mesh { get; } = new();

    /// <summary>Height of the highest part, for attach points above the head.</summary>
    public float Top => Mesh.Max.Y;

    /// <summary>Rest place of a bone in the figure's own space.</summary>
    public Vector3 Rest(FigureBone bone) => rest[(int)bone];

    public static FigureBone? ParentOf(FigureBone bone) => bone == FigureBone.Root ? null : Parents[(int)bone];

    /// <summary>Builds the parts, then darkens the creases.</summary>
    public Figure Build()
    {
        Shape();
        for (var i = 1; i < rest.Length; i++)
            if (rest[i] == Vector3.Zero) rest[i] = rest[(int)Parents[i]];
        Mesh.Tidy();
        Simplifier.Reduce(Mesh, MostTriangles, corner => Mesh.Bones[corner].First >= (int)FigureBone.EyeL ? 3 : 1);
        Shading.Bake(Mesh, 0.35f);
        if (HasHeart) Part(FigureBone.Wick, flame);
        return this;
    }

    protected abstract void Shape();

    protected void Place(FigureBone bone, float x, float y, float z) => rest[(int)bone] = new Vector3(x, y, z);

    /// <summary>Adds a part made around its bone's place.</summary>
    protected void Part(FigureBone bone, Shape part) => Mesh.Add(part.Bone((int)bone).Move(Rest(bone)));

    /// <summary>Adds a part that already stands where it belongs and is given its own bones.</summary>
    protected void Loose(Shape part) => Mesh.Add(part);

    /// <summary>Glossy ovals with a light spot, brows and a mouth: all that a mood needs.</summary>
    protected void Face(float apart, float height, float depth, float size, Vector3 brows, float mouthWidth = 0.06f, float lean = 0, Vector3? mouth = null)
    {
        var head = Rest(FigureBone.Head);
        foreach (var side in (int[])[-1, 1])
        {
            FigureBone eye = side < 0 ? FigureBone.EyeL : FigureBone.EyeR, brow = side < 0 ? FigureBone.BrowL : FigureBone.BrowR;
            Place(eye, head.X + side * apart, head.Y + height, head.Z + depth);
            Part(eye, Make.Ball(size, 12).Scale(0.78f, 1.15f, 0.35f).Paint(Palette.Night, Grain.Clay));
            Part(eye, Make.Ball(size * 0.32f, 8).Scale(1, 1, 0.5f).Paint(Palette.Cream.Step(0.8f), Grain.Clay).Move(-size * 0.24f, size * 0.42f, size * 0.3f));
            Place(brow, head.X + side * apart * 1.02f, head.Y + height + size * 1.85f, head.Z + depth - size * 0.1f);
            Part(brow, Make.Capsule(size * 0.2f, size * 1.3f, 8).Turn(0, 0, 90 + side * lean).Centered().Paint(brows, Grain.Cloth));
        }
        var smile = head + (mouth ?? new Vector3(0, height - size * 1.75f, depth + size * 0.12f));
        Place(FigureBone.Mouth, smile.X, smile.Y, smile.Z);
        Part(FigureBone.Mouth, Make.Sweep([new(-mouthWidth / 2, 0.012f, -0.01f), new(0, -0.008f, 0), new(mouthWidth / 2, 0.012f, -0.01f)],
            [0.007f, 0.010f, 0.007f], 6, 4).Paint(Palette.Night, Grain.Clay));
    }

    /// <summary>A flame burns in the chest.</summary>
    public bool HasHeart => flame.VertexCount > 0;

    /// <summary>The burning heart in the middle of the chest. It is seen through the body.</summary>
    protected void Heart(float x, float y, float z, float size)
    {
        Place(FigureBone.Wick, x, y, z * 0.5f);
        flame.Add(Make.LatheCurve(4, 12, (0, -size * 1.25f), (size * 1.05f, -size * 0.5f), (size * 0.8f, size * 0.6f), (0.001f, size * 2.3f)).Paint(Palette.Lamp.Step(0.1f), Grain.Clay));
    }

    /// <summary>A mitten: a swollen ball with a thumb, a finger's width away from the body.</summary>
    protected void Hand(FigureBone bone, float x, float y, float z, float size, Vector3 color, Grain grain = Grain.Wood)
    {
        Place(bone, x, y, z);
        var side = x < 0 ? -1 : 1;
        Part(bone, Make.Ball(size, 12).Scale(0.92f, 1.08f, 0.95f).Turn(10, 0, side * 8).Paint(color, grain));
        Part(bone, Make.Ball(size * 0.42f, 10).Scale(0.8f, 1.2f, 0.8f).Turn(0, 0, side * 40).Move(-side * size * 0.78f, size * 0.34f, size * 0.34f).Paint(color, grain));
    }

    protected void Foot(FigureBone bone, float x, float z, float size, Vector3 color, Grain grain = Grain.Wood)
    {
        Place(bone, x, 0, z);
        Part(bone, Make.LatheCurve(4, 14, (0, 0.001f), (size * 0.92f, 0.004f), (size, size * 0.34f), (size * 0.7f, size * 0.82f), (0, size * 0.98f))
            .Scale(0.86f, 0.95f, 1.3f).Turn(0, x < 0 ? 8 : -8, 0).Move(0, 0, size * 0.18f).Paint(color, grain));
    }
}
