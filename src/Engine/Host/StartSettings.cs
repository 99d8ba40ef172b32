/*
 * Gathers the choices that Application.Start takes over, with defaults for whatever is not set.
 */
namespace Engine.Host;

/// <summary>What the program or a test decides before the world begins.</summary>
public sealed record StartSettings
{
    public Platform Platform { get; init; } = Platform.Android;
    public string Version { get; init; } = "1.0.0";
    public string DataFolder { get; init; } = Folder("data");
    public string PersistentFolder { get; init; } = Folder("saved");
    public string PackagedFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content");
    public bool IsFreshProcess { get; init; }
    /// <summary>
    /// Asks the machine anew for each settings object.
    /// </summary>
    public Device Device { get; init; } = Device.OfThisMachine();
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>
    /// DoNotVerify gives the path even where the base folder does not exist yet; Application.Start
    /// makes the data and saved folders.
    /// </summary>
    private static string Folder(string name) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "duskhollow", name);
}
