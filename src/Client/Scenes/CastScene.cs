/*
 * Builds the yard and sets the figures in a shallow arc before a narrow camera.
 */
namespace Client.Scenes;

/// <summary>The six heroes on the court.</summary>
internal static class CastScene
{
    public static readonly string[] Heroes = ["Osk", "Tansy", "Merrin", "Pell", "Fenn", "Ibbet"];

    public static void Open()
    {
        YardScene.Build();
        Stage.Camera(new Vector3(0, 1.3f, -9.8f), new Vector3(0, 1.1f, 0), 28);
        for (var i = 0; i < Heroes.Length; i++)
        {
            var x = (i - 2.5f) * 0.98f;
            // x runs from -2.45 to 2.45; the cosine brings the middle about 0.3 nearer to the
            // camera than the ends.
            Stage.Figure(Heroes[i], new Vector3(x, 0, -2.6f - MathF.Cos(x * 0.5f) * 0.5f), 180 + x * 7);
        }
    }
}
