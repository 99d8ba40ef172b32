namespace Game.Scenery.Grass;

/// <summary>The corners of what a camera sees: itself, far left, far right.</summary>
public readonly record struct CViewRange3D(Vector3 m_Pos0, Vector3 m_Pos1, Vector3 m_Pos2);
