public abstract partial class EffMissle
{
    /// <summary>Widens from the second frame of its flight on.</summary>
    protected void Grow()
    {
        if (EachFrameWidth > 0 && !BattleUtils.EqualDouble(MissleRangeAll, 0))
        {
            NowAddRangeScale += EachFrameWidth;
            MissleRangeAll += BattleScene.Fixed(EachFrameWidth * MissleRange);
        }
        if (BattleUtils.EqualDouble(MissleRangeAll, 0)) MissleRangeAll = MissleRange;
    }
}
