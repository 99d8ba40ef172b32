public sealed class BattleResManager : ModelBase
{
    public static bool IsCustomScenePool;
}
