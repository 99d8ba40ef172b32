/*
 * Puts two figures in the yard and films one of them with five virtual cameras. Open builds
 * everything once; from then on two components do the work on each update. Errand walks Tansy
 * round a loop, and Round divides the clock into turns of four seconds and raises one camera's
 * Level above the others. Put gives the cameras the same lens and targets, while a callback adds
 * the stages in which they differ.
 */
using Game.Cameras;
using Game.Cameras.Billboards;
using Game.Cameras.Paths;
using Game.Cameras.Stages;

namespace Client.Scenes;

/// <summary>Tansy on her round, seen by five cameras that hand over to each other every four seconds.</summary>
internal static class CameraScene
{
    public static void Open()
    {
        YardScene.Build();
        Stage.Camera(new Vector3(0.2f, 1.9f, -9.6f), new Vector3(0.2f, 1.2f, 2));
        // Errand moves the node it sits on and looks up the Animator on that same node, so it goes
        // on the parent of what Stage.Figure returns.
        var tansy = Stage.Figure("Tansy", new Vector3(-2.6f, 0, -3.4f), 90).Node.Transform.Parent!;
        Stage.Figure("Ibbet", new Vector3(1.9f, 0, -1.4f), 200);
        var errand = tansy.Node.Add<Errand>();
        // The last place is the one the figure was given above, so the wrap from step 3 back to
        // step 0 carries on without a jump. Audience stays at zero, so at each stop she turns
        // towards the origin.
        errand.Steps =
        [
            (new(2.6f, 0, -3.6f), FigureClip.Idle, 0.4f), (new(2.4f, 0, 1), FigureClip.Idle, 0.4f),
            (new(-2.6f, 0, 0.6f), FigureClip.Idle, 0.4f), (new(-2.6f, 0, -3.4f), FigureClip.Idle, 0.4f),
        ];
        // A child of the figure, so the cameras' aim moves along with her.
        Node face = new("Face", tansy);
        face.Transform.LocalPosition = new(0, 0.8f, 0);
        PutStar(tansy, 1.75f);

        var round = new Node("Round").Add<Round>();
        round.Cameras =
        [
            Put("Hand", new(0.4f, 1.5f, -8.6f), tansy, face.Transform, node => { node.Add<HardLookAt>(); node.Add<BasicNoisePerlin>().m_NoiseProfile = Hand(); }),
            Put("Follow", new(0, 2, -8), tansy, face.Transform, node => { node.Add<Transposer>().m_FollowOffset = new(0, 1.5f, -3.6f); node.Add<Composer>(); }),
            Put("Frame", new(0, 2.2f, -8), face.Transform, null, node =>
            {
                node.Transform.LocalEuler = new(12, 0, 0);
                node.Add<FramingTransposer>().m_CameraDistance = 5;
            }),
            Put("Orbit", new(0, 2, -8), tansy, face.Transform, node =>
            {
                var orbit = node.Add<OrbitalTransposer>();
                (orbit.m_FollowOffset, orbit.m_Heading) = (new(0, 1, -4), new(OrbitalTransposer.Heading.HeadingDefinition.PositionDelta, 4, 25));
                node.Add<Composer>();
            }),
            Put("Dolly", new(0, 2, -8), tansy, face.Transform, node =>
            {
                var dolly = node.Add<TrackedDolly>();
                (dolly.m_Path, dolly.m_AutoDolly) = (Rail(), new(true, 0.3f, 2, 5));
                node.Add<Composer>();
            }),
        ];
    }

    /// <summary>
    /// The node stays inactive until stages, targets and settings are all in place, so the camera
    /// does not run half built. A null lookAt suits a camera without an aiming stage, such as
    /// Frame, which keeps its own tilt of 12 degrees.
    /// </summary>
    private static VisualCamera Put(string name, Vector3 at, Transform follow, Transform? lookAt, Action<Node> addStages)
    {
        var node = new Node(name) { Active = false };
        node.Transform.Position = at;
        var lens = node.Add<Camera>();
        (lens.FieldOfView, lens.Far) = (38, 120);
        addStages(node);
        var state = node.Add<VisualCameraExtension>();
        (state.FollowTarget, state.LookAtTarget) = (follow, lookAt);
        var camera = node.Add<VisualCamera>();
        (camera.IsAddExtension, camera.Interpolation) = (true, 0.2f);
        node.Active = true;
        return camera;
    }

    private static NoiseSettings Hand()
    {
        var noise = DataAsset.Create<NoiseSettings>();
        StoredText.ReadFields(noise, """
            { "m_Position": [{ "X": { "Amplitude": 0.12, "Frequency": 0.5 }, "Y": { "Amplitude": 0.1, "Frequency": 0.7 } }],
              "m_Orientation": [{ "X": { "Amplitude": 1.6, "Frequency": 0.6 }, "Y": { "Amplitude": 1.8, "Frequency": 0.4 }, "Z": { "Amplitude": 1, "Frequency": 0.3 } }] }
            """);
        return noise;
    }

    /// <summary>
    /// The rail runs from x -5 to 5 at z -7.4 to -5.6, on the near side of Tansy's loop, whose
    /// nearest corner is at z -3.6.
    /// </summary>
    private static GEVSmoothPath Rail()
    {
        var path = new Node("Rail").Add<GEVSmoothPath>();
        Vector3[] places = [new(-5, 1, -6.6f), new(-1.5f, 2.2f, -7.4f), new(2, 1.2f, -7), new(5, 1.8f, -5.6f)];
        path.m_Waypoints = [.. places.Select(at => new GEVSmoothPath.Waypoint { position = at })];
        return path;
    }

    private static void PutStar(Transform over, float height)
    {
        var node = new Node("Star", over) { Active = false };
        node.Transform.LocalPosition = new(0, height, 0);
        node.Transform.LocalScale = new(0.4f, 0.4f, 0.4f);
        var star = node.Add<BillBoardBase>();
        (star.Forward, star.UseCenterPovit, star.UseInViewCheck) = (true, true, false);
        star.Material = Packaged.Load<Material>("Common/Effects/star_soft", "Common/Effects");
        node.Active = true;
    }

    private sealed class Round : Component
    {
        private const float Turn = 4;
        /// <summary>
        /// -1 matches no camera, so the first turn counts as a change.
        /// </summary>
        private int leading = -1;

        public VisualCamera[] Cameras { get; set; } = [];

        protected override void OnUpdate()
        {
            // At 9.5 seconds 9.5 / 4 gives 2, the Frame camera; at 20 seconds 5 % 5 is back at 0.
            // The length is the divisor, so Cameras must be filled before the first update.
            var now = (int)(Clock.RealNow / Turn) % Cameras.Length;
            // Leading is stored only after this check, so a change that comes before the graphics
            // manager is ready is tried again on the next update.
            if (now == leading || !GraphicsManager.IsInit()) return;
            leading = now;
            for (var i = 0; i < Cameras.Length; i++) Cameras[i].Level = i == now ? 1 : 0;
            GraphicsManager.Instance.Effect.CameraShake(0.3f, 0.05f, 20);
        }
    }
}
