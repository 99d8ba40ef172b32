using System.Numerics;
using System.Runtime.InteropServices;
using ContentBuilder.Figures;
using Engine.Animation;
using Engine.Values;

namespace ContentBuilder.Clips;

/// <summary>Turns poses that are written as functions into the clips that the game plays.</summary>
public static class ClipSampler
{
    private const float Rate = 30;

    /// <summary>A bone's way from the figure's node down.</summary>
    public static string PathOf(FigureBone bone)
    {
        string name = Figure.BoneNames[(int)bone];
        return Figure.ParentOf(bone) is { } parent ? $"{PathOf(parent)}/{name}" : name;
    }

    /// <summary>Where a bone rests below its parent.</summary>
    public static Vector3 LocalRest(Figure figure, FigureBone bone) =>
        figure.Rest(bone) - (Figure.ParentOf(bone) is { } parent ? figure.Rest(parent) : Vector3.Zero);

    public static AnimationClip Sample(Figure figure, FigureClip clip)
    {
        int bones = Figure.BoneNames.Length, count = clip.Frames + 1;
        var moves = new Vector4[bones, count];
        var turns = new Vector4[bones, count];
        var sizes = new Vector4[bones, count];
        var pose = new Pose();
        for (int i = 0; i < count; i++)
        {
            // a loop ends as it begins
            clip.At(clip.Loop && i == count - 1 ? 0 : i / Rate, pose);
            for (int b = 0; b < bones; b++)
            {
                BonePose act = pose[(FigureBone)b];
                Quaternion turn = Rotations.FromEuler(act.Turn);
                moves[b, i] = new Vector4(LocalRest(figure, (FigureBone)b) + act.Move, 0);
                turns[b, i] = new Vector4(turn.X, turn.Y, turn.Z, turn.W);
                sizes[b, i] = new Vector4(act.Scale, 0);
            }
        }
        TransformTrack Track(int bone, TrackPart part, Vector4[,] samples) =>
            TransformTrack.FromSamples(PathOf((FigureBone)bone), part, MemoryMarshal.CreateSpan(ref samples[bone, 0], count), Rate);
        return new AnimationClip
        {
            Name = clip.Name, Length = clip.Frames / Rate, Loop = clip.Loop,
            Tracks = [.. Enumerable.Range(0, bones).SelectMany(b => (TransformTrack[])[Track(b, TrackPart.Position, moves), Track(b, TrackPart.Rotation, turns), Track(b, TrackPart.Scale, sizes)])],
        };
    }
}
