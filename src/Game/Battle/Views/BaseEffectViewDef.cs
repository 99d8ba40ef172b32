/// <summary>How an effect is shown.</summary>
public enum BaseEffectViewDef
{
    EffAnimPlay = 0, EffMissle = 1, EffPlay = 2, EffLaser = 3, EffFreeze = 203, EffStone = 204, EffTranslucent = 205,
    EffHideHpBar = 206, EffChain = 207, EffConnect = 208, EffEmission = 209, EffGhost = 210, EffAtkDown = 212, EffMove = 216,
    EffAnimSpeed = 421, EffDisappear = 518,
}
