global using Engine.Tests;
global using TamselCore;
global using Xunit;

// Log, timers and the table store are shared by the whole process.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
