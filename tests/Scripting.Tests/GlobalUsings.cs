global using System.Numerics;
global using Engine.Animation;
global using Engine.Host;
global using Engine.Loop;
global using Engine.Objects;
global using Engine.Particles;
global using Engine.Tests;
global using Engine.Values;
