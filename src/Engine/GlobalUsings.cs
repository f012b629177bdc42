global using System.Numerics;
global using Veltrane.Engine.Animation;
global using Veltrane.Engine.Hosting;
global using Veltrane.Engine.Input;
global using Veltrane.Engine.Maths;
global using Veltrane.Engine.Physics;
global using Veltrane.Engine.Scenes;
global using Veltrane.Engine.Tweens;
