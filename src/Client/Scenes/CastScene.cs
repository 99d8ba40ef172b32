using ContentBuilder.Figures;

namespace Client.Scenes;

/// <summary>The six heroes on the court.</summary>
internal static class CastScene
{
    public static void Open()
    {
        YardScene.Build();
        Stage.Camera(new Vector3(0, 1.3f, -9.8f), new Vector3(0, 1.1f, 0), 28);
        Figure[] heroes = [new Osk(), new Tansy(), new Merrin(), new Pell(), new Fenn(), new Ibbet()];
        for (int i = 0; i < heroes.Length; i++)
        {
            float x = (i - 2.5f) * 0.98f;
            Stage.Figure(heroes[i], new Vector3(x, 0, -2.6f - MathF.Cos(x * 0.5f) * 0.5f), 180 + x * 7);
        }
    }
}
