/*
 * Hands its node's position and bend settings to the current meadow on every update, and does
 * nothing while there is none.
 */
namespace Game.Scenery.Grass;

/// <summary>On whoever bends the grass.</summary>
public sealed class CGrassCollisionAgent : Component
{
    public float m_Range = 2;
    public float m_Force = 8;
    public float m_SwaySpeed = 0.1f;

    protected override void OnUpdate() => CGrassRenderer.instance?.UploadCollisionInfo(Transform.Position, m_Range, m_Force, m_SwaySpeed);
}
