using Game.App.View;

namespace Client.Scenes;

/// <summary>One figure as it is painted, and beside it what it is made of.</summary>
internal static class ModelScene
{
    private const int Types = 5;

    public static void Open()
    {
        YardScene.Build();
        Stage.Camera(new Vector3(0, 1.3f, -9.8f), new Vector3(0, 1.1f, 0), 28);
        for (var i = 0; i <= Types; i++)
        {
            var renderer = Stage.Figure("Merrin", new Vector3((i - Types / 2f) * 0.98f, 0, -2.8f));
            if (i == 0) continue;
            var view = renderer.Node.Add<View>();
            (view.Type, view.Texture) = (i - 1, renderer.Material!.MainTexture);
        }
    }

    /// <summary>The checker can be told what to show once it has dressed the figure.</summary>
    private sealed class View : Component
    {
        private MeshChecker checker = null!;

        public int Type { get; set; }
        public Texture? Texture { get; set; }

        protected override void OnCreate() => checker = Node.Add<MeshChecker>();

        protected override void OnLateUpdate() => checker.SetViewType(Type, Texture);
    }
}
