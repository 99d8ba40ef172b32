namespace Game.App;

/// <summary>The player's own settings. Every value is read from and written to the preferences at once.</summary>
public sealed class PlayerPrefsManager
{
    public const string PREF_KEY_SOUND = "Sound";
    public const string PREF_KEY_MUSIC = "Music";
    public const string PREF_KEY_BATTLE_JUMPCAM = "JumpCam";
    public const string PREF_KEY_BATTLE_HIDEHP = "HideHp";
    public const string PREF_KEY_BATTLE_HIDETIPS = "HideTips";
    public const string PREF_KEY_BATTLE_COMMAND = "BattleCommand";
    public const string PREF_KEY_TEST_LAST_LOCAL = "TestLastLocal";
    public const string PREF_KEY_AUTO_GHOST_SKILL = "AutoGhostSkill";

    private static PlayerPrefsManager? m_Instance;

    public static PlayerPrefsManager Instance => m_Instance ??= new();

    public float GetSound() => Preferences.GetFloat(PREF_KEY_SOUND, 1);

    public void SetSound(float value) => Preferences.Set(PREF_KEY_SOUND, value);

    public float GetMusic() => Preferences.GetFloat(PREF_KEY_MUSIC, 1);

    public void SetMusic(float value) => Preferences.Set(PREF_KEY_MUSIC, value);

    public bool GetBattleJumpCam() => IsOn(PREF_KEY_BATTLE_JUMPCAM);

    public void SetBattleJumpCam(bool value) => Switch(PREF_KEY_BATTLE_JUMPCAM, value);

    public bool GetBattleHideHp() => IsOn(PREF_KEY_BATTLE_HIDEHP);

    public void SetBattleHideHp(bool value) => Switch(PREF_KEY_BATTLE_HIDEHP, value);

    public bool GetBattleHideTips() => IsOn(PREF_KEY_BATTLE_HIDETIPS);

    public void SetBattleHideTips(bool value) => Switch(PREF_KEY_BATTLE_HIDETIPS, value);

    /// <summary>A recorded list of battle commands.</summary>
    public string GetBattleCommand() => Preferences.GetText(PREF_KEY_BATTLE_COMMAND);

    public void SetBattleCommand(string value) => Preferences.Set(PREF_KEY_BATTLE_COMMAND, value);

    public void SetLastLocalTeam(string value) => Preferences.Set(PREF_KEY_TEST_LAST_LOCAL, value);

    public string GetAutoGhostSkill(int embattleTypeForLua) => Preferences.GetText(PREF_KEY_AUTO_GHOST_SKILL + embattleTypeForLua);

    public void SetAutoGhostSkill(int embattleTypeForLua, string value) => Preferences.Set(PREF_KEY_AUTO_GHOST_SKILL + embattleTypeForLua, value);

    private static bool IsOn(string key) => Preferences.GetInt(key) == 1;

    private static void Switch(string key, bool value) => Preferences.Set(key, value ? 1 : 0);
}
