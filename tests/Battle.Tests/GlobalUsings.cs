global using Battle.Tests.Harness;
global using Engine.Tests;
global using TamselCore;
global using static BattleDef;
