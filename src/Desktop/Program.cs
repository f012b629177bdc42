using Veltrane.Desktop;
using Veltrane.Engine.Hosting;

using var session = new GameSession(new HeadlessHost(), new SessionOptions());
