using ContentBuilder.Clips;
using ContentBuilder.Figures;

namespace Client.Scenes;

/// <summary>Moves the bones of a figure through a clip, straight from the poses that it is written in.</summary>
internal sealed class PoseActor : Component
{
    private readonly Pose pose = new();
    private Transform[] bones = [];
    private Vector3[] rests = [];

    public FigureClip? Clip { get; set; }

    /// <summary>So that figures side by side do not breathe as one.</summary>
    public float Offset { get; set; }

    public Transform[] MakeBones(Figure figure)
    {
        bones = new Transform[Figure.BoneNames.Length];
        rests = new Vector3[bones.Length];
        for (int i = 0; i < bones.Length; i++)
        {
            FigureBone? parent = Figure.ParentOf((FigureBone)i);
            rests[i] = figure.Rest((FigureBone)i) - (parent is { } above ? figure.Rest(above) : Vector3.Zero);
            bones[i] = new Node(Figure.BoneNames[i], parent is { } up ? bones[(int)up] : Transform).Transform;
            bones[i].LocalPosition = rests[i];
        }
        return bones;
    }

    protected override void OnLateUpdate()
    {
        if (Clip == null) return;
        float time = (float)Clock.Now + Offset;
        Clip.At(Clip.Loop ? time % Clip.Seconds : Math.Min(time, Clip.Seconds), pose);
        for (int i = 0; i < bones.Length; i++)
        {
            BonePose act = pose[(FigureBone)i];
            bones[i].LocalPosition = rests[i] + act.Move;
            bones[i].LocalEuler = act.Turn;
            bones[i].LocalScale = act.Scale;
        }
    }
}
