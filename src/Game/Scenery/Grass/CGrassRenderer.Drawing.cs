/*
 * Draws the visible cells and tells the shader about wind and walkers. Agents report during the
 * frame into two slots used in turn; DrawBlades then sets the material, publishes wind and slots
 * as shader globals, sends the blades and resets the slot counters for the next frame.
 */
namespace Game.Scenery.Grass;

// One picture of the meadow, and who walks through it.
public sealed partial class CGrassRenderer
{
    private const int AgentCount = 2;

    private static readonly ShaderProperty ColorTop = "_ColorTop", ColorMid = "_ColorMid", ColorBottom = "_ColorButtom", ColorShadow = "_ColorShadow",
        ShadowIntensity = "_fShadowIntensity", Distance = "_fDistance", WindDir = "g_vWindDir", WindInfo = "g_vWindInfo",
        CollisionPosition = "g_avCollisionPosition", CollisionInfo = "g_avCollisionInfo";
    /// <summary>
    /// Fills a slot without an agent with a place far from the meadow's usual ground.
    /// </summary>
    private static readonly Vector4 m_DefaultCollisionInfo = new(-10000);

    private readonly Vector4[] m_avCollisionPositions = [m_DefaultCollisionInfo, m_DefaultCollisionInfo];
    private readonly Vector4[] m_avCollisionInfos = new Vector4[AgentCount];
    private int m_iCollisionInfoPointer;
    private int m_iCollisionInfoCounter;

    /// <summary>Each frame anew. Of more than two the last two bend the grass.</summary>
    public void UploadCollisionInfo(Vector3 pos, float range, float force, float sway_speed)
    {
        m_avCollisionPositions[m_iCollisionInfoPointer] = new(pos, 0);
        m_avCollisionInfos[m_iCollisionInfoPointer] = new(range, force, sway_speed, 0);
        m_iCollisionInfoCounter++;
        // A third agent lands in slot 0 again, so the second and third remain.
        m_iCollisionInfoPointer = (m_iCollisionInfoPointer + 1) % AgentCount;
    }

    private void DrawBlades(Mesh blade, Material look)
    {
        m_Renderer.ClearCommandBufferInfo();
        look.Set(ColorTop, m_ColorTop);
        look.Set(ColorMid, m_ColorMid);
        look.Set(ColorBottom, m_ColorButtom);
        look.Set(ColorShadow, m_ColorShadow);
        // The shader gets the complement: an intensity of 0.2 arrives as 0.8.
        look.Set(ShadowIntensity, 1 - m_fShadowIntensity);
        look.Set(Distance, m_fClipDistance);
        // Wind, material and mesh must be set before the first copy is sent, because a full batch
        // is drawn at once.
        PublishWind();
        (m_Renderer.mesh, m_Renderer.material, m_Renderer.receive_shadows) = (blade, look, m_bReceiveShadows);

        var corner = Corner;
        foreach (var cell in camera_viewer!.visible_nodes)
            foreach (var data in cell.m_listObjects) m_Renderer.SendInstanceData(data, corner.X, corner.Y, corner.Z);
        // Draws the rest: of 2500 blades two batches of 1023 are already out and 454 still wait.
        m_Renderer.Flash();
        (m_iCollisionInfoPointer, m_iCollisionInfoCounter) = (0, 0);
    }

    private void PublishWind()
    {
        // 0 degrees gives (0, 1), along z; 90 degrees gives (1, 0), along x.
        var (x, z) = MathF.SinCos(float.DegreesToRadians(m_fWindDir));
        // Slots not reported since the last draw still hold old places and are emptied here.
        for (var i = m_iCollisionInfoCounter; i < AgentCount; i++) m_avCollisionPositions[i] = m_DefaultCollisionInfo;
        var globals = Shader.Globals;
        globals.Set(WindDir, new Vector4(x, z, 0, 0));
        globals.Set(WindInfo, new Vector4(m_fWindForce, m_fSwaySpeed, m_fSwayRange, 0));
        globals.SetArray(CollisionPosition, m_avCollisionPositions);
        globals.SetArray(CollisionInfo, m_avCollisionInfos);
    }
}
