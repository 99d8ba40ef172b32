global using System.Numerics;
global using BenchmarkDotNet.Attributes;
global using Engine.Host;
global using Engine.Loop;
global using Engine.Objects;
global using Engine.Templates;
