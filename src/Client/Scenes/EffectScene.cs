namespace Client.Scenes;

/// <summary>What particles can do: a campfire with smoke, a fountain of stars with tails, rain that rings on the ground, falling leaves.</summary>
internal static class EffectScene
{
    public static void Open()
    {
        YardScene.Build();
        Stage.Camera(new Vector3(0, 1.5f, -9.8f), new Vector3(0, 1.15f, 0), 28);
        Stage.Figure("Fenn", new Vector3(-0.95f, 0, -1.9f), 200);
        Stage.Figure("Ibbet", new Vector3(0.9f, 0, -1.9f), 160);
        Stage.Effect("campfire", new Vector3(-2.1f, 0.05f, -2.6f));
        Stage.Effect("fountain", new Vector3(0, 0.05f, -2.4f));
        Stage.Effect("shower", new Vector3(2.1f, 0, -2.4f));
        Stage.Effect("leaves", new Vector3(0, 3.2f, -1.5f));
    }
}
