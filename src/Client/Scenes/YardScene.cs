namespace Client.Scenes;

/// <summary>The Lampyard at dusk, with Tansy before the great lantern.</summary>
internal static class YardScene
{
    public static void Open()
    {
        Build();
        Stage.Camera(new Vector3(0.2f, 1.35f, -9.2f), new Vector3(0.2f, 1.5f, 2));
        Node tansy = Stage.Figure("Tansy", new Vector3(-0.95f, 0, -4.1f), 168).Node.Transform.Parent!.Node;
        PortraitSign.Put(new Vector3(1.95f, 0, -2.5f), 14, tansy, new Vector3(0.3f, 0.98f, 1.6f), new Vector3(0, 0.82f, 0));
    }

    /// <summary>The court by itself, lamps lit.</summary>
    public static void Build()
    {
        Packaged.LoadShaders();
        Node yard = Packaged.Load<Node>("Scenes/Battle/Lampyard").Clone();
        Light[] lights = yard.GetAll<Light>(Reach.Below);
        Stage.Light(lights[0]);
        Stage.Lamps(lights[1..]);
    }
}
