using ContentBuilder.Figures;

namespace ContentBuilder.Clips;

/// <summary>What a bone does on top of its rest: a move, a turn in degrees, a stretch.</summary>
public struct BonePose()
{
    public Vector3 Move = Vector3.Zero, Turn = Vector3.Zero, Scale = Vector3.One;
}

/// <summary>All bones at one moment.</summary>
public sealed class Pose
{
    private readonly BonePose[] bones = new BonePose[Figure.BoneNames.Length];

    public Pose() => Clear();

    public ref BonePose this[FigureBone bone] => ref bones[(int)bone];

    public void Clear() => Array.Fill(bones, new BonePose());

    public void Move(FigureBone bone, float x, float y, float z) => bones[(int)bone].Move += new Vector3(x, y, z);
    public void Turn(FigureBone bone, float x, float y, float z) => bones[(int)bone].Turn += new Vector3(x, y, z);
    public void Scale(FigureBone bone, float x, float y, float z) => bones[(int)bone].Scale *= new Vector3(x, y, z);

    /// <summary>Squash and stretch: taller or lower at the same volume.</summary>
    public void Stretch(FigureBone bone, float by)
    {
        var side = 1 / MathF.Sqrt(1 + by);
        Scale(bone, side, 1 + by, side);
    }
}
