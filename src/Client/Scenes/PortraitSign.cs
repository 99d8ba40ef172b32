/*
 * Puts up a notice board and a second camera that films the subject into a render target, which is
 * the texture of a sheet on the board. The camera is a child of the subject and follows it; the
 * sheet is a child of the sign.
 */
namespace Client.Scenes;

/// <summary>A notice board with the living picture of whoever stands before its camera.</summary>
internal static class PortraitSign
{
    public static Node Put(Vector3 at, float turn, Node subject, Vector3 from, Vector3 to)
    {
        var sign = Stage.Show("Sign", Packaged.Load<Mesh>("Common/Props/notice_board", "Common/Props"), Stage.Material("Duskhollow/Set"));
        sign.Transform.LocalPosition = at;
        sign.Transform.LocalEuler = new Vector3(0, turn, 0);

        // The portrait camera draws this layer alone; in another one the subject would be missing
        // from its picture.
        subject.Layer = Layers.Number("WorldObject");
        var camera = new Node("Portrait Camera").Add<Camera>();
        camera.Transform.SetParent(subject.Transform, false);
        camera.Transform.LocalPosition = from;
        // Both from and to are given in the subject's own space, but LookAt takes a world point.
        // The camera must already be in its place, since the direction is worked out from there.
        camera.Transform.LookAt(subject.Transform.PointToWorld(to));
        (camera.Clear, camera.Background, camera.Far) = (CameraClear.Color, new Color(0.35f, 0.72f, 0.79f), 8);
        (camera.Orthographic, camera.OrthographicSize) = (true, 0.43f);
        (camera.CullingMask, camera.DrawOrder, camera.Target) = (Layers.Mask("WorldObject"), -1, new RenderTarget(224, 256, 24));

        var paper = new Mesh("Portrait")
        {
            Positions = [new(-0.33f, 0.62f, -0.052f), new(-0.33f, 1.36f, -0.052f), new(0.33f, 1.36f, -0.052f), new(0.33f, 0.62f, -0.052f)],
            Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ], Uv0 = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        };
        paper.SetIndices([0, 1, 2, 3], 0, Topology.Quads);
        var picture = Stage.Show("Portrait", paper, Stage.Material("Duskhollow/Set"));
        var shown = picture.Get<MeshRenderer>()!;
        (shown.Material!.MainTexture, shown.CastsShadows) = (camera.Target, false);
        shown.Material.SetKeyword("_PICTURE_ON", true);
        // Keeps the sheet's coordinates as they are, now relative to the sign, so it takes on the
        // sign's place and turn.
        picture.Transform.SetParent(sign.Transform, false);
        return sign;
    }
}
