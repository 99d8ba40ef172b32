/// <summary>Where an effect faces when it appears.</summary>
public enum BaseEffectRot { AttackerToDefender = 1, TeamDirection = 2, NoRot = 3 }
