namespace Game.StartUp;

/// <summary>The scripts' way to the loading window, which may be gone.</summary>
public static class LauncherReflection
{
    private const string WindowPath = "Launcher/LauncherLoading";

    public static void SetLauncherProgress(float value) => InvokeFunc(WindowPath, nameof(LauncherLoading), nameof(LauncherLoading.SetProgress), value);

    public static void LauncherComplete() => InvokeFunc(WindowPath, nameof(LauncherLoading), nameof(LauncherLoading.LauncherComplete));

    public static Component? GetComponent(string path, string comName) =>
        Scene.Find(path) is { } node ? Array.Find(node.GetAll<Component>(), c => c.GetType().Name == comName) : null;

    public static void InvokeFunc(string path, string comName, string funcName, params object[] param) =>
        InvokeFunc(GetComponent(path, comName), funcName, param);

    public static void InvokeFunc(Component? component, string funcName, params object[] param)
    {
        if (component != null) LumoRefExtends.InvokePublicMethod(component, funcName, param);
    }
}
