// The battle may refuse an order, such as one for a hero whom a blow has just thrown back. The card that was tapped gives it again,
// until the cast has begun.
public sealed partial class SkillItem
{
    private const double AskingPause = 0.2;

    private bool isWished;
    private double askedAt;

    private bool MayCast() => !IsEmpty && !fighter!.IsDie && !isUseSkill && Manager.Scene?.Battle.BattleOver == false
        && (IsGM || cdCur < 1 && !(Cost < GetMinMpCostSkill()?.MPCost));

    /// <summary>Another skill has the stage: nobody would see this one. Or another card has been tapped just now.</summary>
    private bool MustWait => Back!.Target is SkillViewBase bar && (bar.IsTooEarly || Manager.View is { Stage.IsCleared: true });

    private void Ask()
    {
        askedAt = Clock.Now;
        isWished = Back!.Target is SkillViewBase; // whoever else listens has heard it
        Back(fighter!);
    }

    private void AskAgain()
    {
        isWished = MayCast() && Manager.Scene is { Battle.WaitNextBattle: false };
        if (isWished && isCardUp && !IsHeld && !Manager.Pause && !Manager.DisableClick && !MustWait && Clock.Now - askedAt >= AskingPause) Ask();
    }
}
