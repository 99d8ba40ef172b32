global using System.Numerics;
global using Engine.Animation;
global using Engine.Debugging;
global using Engine.Events;
global using Engine.Fonts;
global using Engine.Graphics;
global using Engine.Host;
global using Engine.Input;
global using Engine.Loop;
global using Engine.Objects;
global using Engine.Particles;
global using Engine.Rendering;
global using Engine.Sequencing;
global using Engine.Templates;
global using Engine.Tweening;
global using Engine.UI;
global using Engine.UI.Controls;
global using Engine.UI.Graphics;
global using Engine.UI.Layout;
global using Engine.Values;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
