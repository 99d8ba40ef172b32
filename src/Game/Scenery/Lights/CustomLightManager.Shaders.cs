namespace Game.Scenery.Lights;

// What the shaders read.
public partial class CustomLightManager
{
    private const int LightCount = 4;
    private const float NoDecay = 1;

    private static readonly ShaderProperty[] LightColors = ["_CustomLightColor0", "_CustomLightColor1", "_CustomLightColor2", "_CustomLightColor3"];
    private static readonly ShaderProperty PosX = "_CustomLightPosX", PosY = "_CustomLightPosY", PosZ = "_CustomLightPosZ",
        LightAtten = "_CustomLightAtten", ExcludeRole = "_CustomLightExcludeRole", DirectionalDir = "_DirectionalLightDir",
        DirectionalColor = "_DirectionalLightColor", Ambient = "_AmbientColor", Decay = "_distanceDecay", Dialogue = "_isDialogue";

    private readonly List<CustomLightInfo> _tempLightInfos = [];
    private Vector4 lightX, lightY, lightZ, Atten, isExcludeRole, rot, color, ambientColor;
    private float distanceDecay = 0.1f, isDialogue;

    public static int GetShaderPropertyID(string name) => (ShaderProperty)name;

    protected virtual bool verifyCustomLightInfo(CustomLightInfo info) => info != null && info.Running && info.intensity > 0;

    /// <summary>The first lights that shine, in the order in which they came.</summary>
    protected virtual void calculateLightsPrams()
    {
        _tempLightInfos.Clear();
        foreach (var info in _listsInfos)
        {
            if (info.lightType == LightKind.Directional) continue;
            info.CalculateCurve();
            if (verifyCustomLightInfo(info)) _tempLightInfos.Add(info);
        }
        (lightX, lightY, lightZ, Atten, isExcludeRole) = (default, default, default, default, default);
        (rot, color, ambientColor) = (default, default, default);
        if (CustomDirectionLight is null && _tempLightInfos.Count == 0)
        {
            resetLightsPrams();
            (distanceDecay, isDialogue) = (NoDecay, 0);
            return;
        }
        for (var i = 0; i < LightCount; i++)
        {
            if (i < _tempLightInfos.Count) Pack(_tempLightInfos[i], i);
            else Shader.Globals.Set(LightColors[i], Vector4.Zero);
        }
        if (CustomDirectionLight is not { } sun) return;
        var tint = sun.lightColor;
        (rot, color) = (new(-sun.Transform.Forward, sun.intensity), new(tint.R, tint.G, tint.B, tint.A * sun.intensity));
        (ambientColor, isDialogue) = (sun.ambientColor.ToVector4(), sun.IsDialogueAutoAngle ? 1 : 0);
    }

    protected virtual void updateLightsPrams()
    {
        var globals = Shader.Globals;
        globals.Set(PosX, lightX);
        globals.Set(PosY, lightY);
        globals.Set(PosZ, lightZ);
        globals.Set(LightAtten, Atten);
        globals.Set(ExcludeRole, isExcludeRole);
        globals.Set(DirectionalDir, rot);
        globals.Set(DirectionalColor, color);
        globals.Set(Ambient, ambientColor);
        globals.Set(Decay, distanceDecay);
        globals.Set(Dialogue, isDialogue);
        foreach (var role in _listsRoleInfos) role.UpdateLight();
    }

    protected virtual void resetLightsPrams()
    {
        var globals = Shader.Globals;
        foreach (var name in LightColors) globals.Set(name, Vector4.Zero);
        globals.Set(PosX, Vector4.Zero);
        globals.Set(PosY, Vector4.Zero);
        globals.Set(PosZ, Vector4.Zero);
        globals.Set(LightAtten, Vector4.Zero);
        globals.Set(ExcludeRole, Vector4.Zero);
        globals.Set(DirectionalDir, Vector4.Zero);
        globals.Set(DirectionalColor, Vector4.Zero);
        globals.Set(Ambient, Vector4.Zero);
        globals.Set(Decay, NoDecay);
        globals.Set(Dialogue, 0);
    }

    private void Pack(CustomLightInfo info, int slot)
    {
        var place = info.Transform.Position;
        distanceDecay = info.distanceDecay;
        Shader.Globals.Set(LightColors[slot], info.lightColor.ToVector4() * info.intensity);
        (lightX[slot], lightY[slot], lightZ[slot]) = (place.X, place.Y, place.Z);
        (Atten[slot], isExcludeRole[slot]) = (info.range * info.range, info.IsExcludeRole ? 1 : 0);
    }
}
