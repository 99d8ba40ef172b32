namespace Client.Scenes;

/// <summary>The effects of the battle, again and again, side by side.</summary>
internal static class BattleEffectScene
{
    private const string Home = "Effect/Duskhollow/";
    private const int Columns = 9;
    private const float Pause = 1.2f;

    private static readonly string[] Names =
    [
        "hit_fire", "hit_water", "hit_air", "hit_earth", "hit_thd", "hit_god", "heal", "out", "stars",
        "cast_fire", "cast_water", "cast_air", "cast_earth", "cast_thd", "cast_god", "rally", "burn", "barrier",
        "missile_ember", "missile_drop", "missile_arrow", "missile_star", "line_chain", "line_beam", "silence", "slow", "mark_circle", "wall",
    ];

    public static void Open()
    {
        Packaged.LoadShaders();
        Stage.Camera(new Vector3(0, 2.6f, -13), new Vector3(0, 2.6f, 0), 34).Background = new Color(0.16f, 0.17f, 0.3f);
        Camera.Main!.Clear = CameraClear.Color;
        for (var i = 0; i < Names.Length; i++)
        {
            var place = new Node(Names[i]);
            place.Transform.LocalPosition = new Vector3((i % Columns - (Columns - 1) / 2f) * 1.55f, 5 - i / Columns * 2.3f, 0);
            place.Add<Repeat>().Template = Packaged.Load<Node>(Home + Names[i]);
        }
    }

    private sealed class Repeat : Component
    {
        private Node? shown;

        public Node? Template { get; set; }

        protected override void OnStart() => Show();

        private void Show()
        {
            if (shown != null) shown.Destroy();
            shown = Template!.Clone(Transform);
            RunAfter(Pause, Show);
        }
    }
}
