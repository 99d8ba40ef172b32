public sealed partial class BattleManager
{
    public i_fight_arg? replyBattleData;

    public float GetBattleCameraFieldOfView(float fieldOfView) => fieldOfView;
}
