global using Battle.Tests.Harness;
global using TamselCore;
global using static BattleDef;
