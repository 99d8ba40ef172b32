/*
 * Opens the meadow and lets a Round component step through quality levels 0 to 3 by real time: at
 * 9 seconds it is level 2, at 16 level 0 again.
 */
using Game.Cameras;
using Game.Scenery;

namespace Client.Scenes;

/// <summary>The meadow as each choice of quality draws it, four seconds each, best first.</summary>
internal static class QualityScene
{
    public static void Open()
    {
        MeadowScene.Open();
        var levels = Engine.Assets.BuiltIn.Load<Node>("Scenes/Launcher")!.Transform.Find(nameof(GraphicsQualityManager))!.Node.Clone();
        levels.Add<Round>();
        GraphicsManager.CreateInstance(null);
    }

    private sealed class Round : Component
    {
        private const float Turn = 4;
        private int shown = -1;

        protected override void OnUpdate()
        {
            var now = (int)(Clock.RealNow / Turn) % 4;
            // Until the manager is ready, shown stays unchanged, so the level is tried again next
            // frame.
            if (now == shown || !GraphicsManager.IsInit()) return;
            GraphicsQualityManager.Instance.SetTemplateLevel(shown = now);
        }
    }
}
