using ContentBuilder.Shapes;

namespace Client.Scenes;

/// <summary>A notice board with the living picture of whoever stands before its camera.</summary>
internal static class PortraitSign
{
    public static Node Put(Vector3 at, float turn, Node subject, Vector3 from, Vector3 to)
    {
        Node sign = Stage.Show("Sign", ShapeMesh.From(Board(), "Sign"), Stage.Material("Duskhollow/Set"));
        sign.Transform.LocalPosition = at;
        sign.Transform.LocalEuler = new Vector3(0, turn, 0);

        subject.Layer = Layers.Number("WorldObject");
        Camera camera = new Node("Portrait Camera").Add<Camera>();
        camera.Transform.SetParent(subject.Transform, false);
        camera.Transform.LocalPosition = from;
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
        Node picture = Stage.Show("Portrait", paper, Stage.Material("Duskhollow/Set"));
        MeshRenderer shown = picture.Get<MeshRenderer>()!;
        (shown.Material!.MainTexture, shown.CastsShadows) = (camera.Target, false);
        picture.Transform.SetParent(sign.Transform, false);
        return sign;
    }

    private static Shape Board()
    {
        Vector3 wood = Palette.Clay.Step(-0.25f);
        var board = new Shape();
        foreach (int side in (int[])[-1, 1])
            board.Add(Make.Box(0.075f, 1.55f, 0.075f).Turn(0, side * 4, side * 1.5f).Move(side * 0.44f, 0.77f, 0.02f).Paint(wood, Grain.Wood));
        board.Add(Make.Box(0.8f, 0.9f, 0.05f, 0.012f).Turn(0, 0, 0.6f).Move(0, 0.99f, 0).Paint(Palette.Cream.Step(-0.06f), Grain.Paper));
        foreach ((float y, float tilt) in ((float, float)[])[(0.5f, -1), (1.47f, 1.2f)])
            board.Add(Make.Box(1.02f, 0.09f, 0.1f).Turn(0, 0, tilt).Move(0, y, 0).Paint(wood.Step(0.08f), Grain.Wood));
        // a small roof keeps the rain off
        foreach (int side in (int[])[-1, 1])
            board.Add(Make.Box(0.66f, 0.05f, 0.34f).Turn(0, 0, side * -24).Move(side * 0.28f, 1.66f, 0).Paint(Palette.Berry.Step(-0.25f), Grain.Wood));
        foreach (int side in (int[])[-1, 1])
            board.Add(Make.Ball(0.022f, 8).Move(side * 0.33f, 1.38f, -0.035f).Paint(Palette.Lamp, Grain.Clay));
        return board;
    }
}
