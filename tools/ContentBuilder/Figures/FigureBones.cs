namespace ContentBuilder.Figures;

/// <summary>The eighteen bones that every figure has; clips and attach points name them.</summary>
public enum FigureBone
{
    Root, Body, Head, HandL, HandR, FootL, FootR, Weapon, Back1, Back2, EarL, EarR, EyeL, EyeR, BrowL, BrowR, Mouth, Wick,
}
