global using System.Diagnostics.CodeAnalysis;
global using System.Numerics;
global using Engine.Host;
global using Engine.Loop;
global using Engine.Objects;
global using Engine.Templates;
global using Engine.Tweening;
global using Engine.Values;
