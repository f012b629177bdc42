using Veltrane.Tests.Desktop;

// The test runner starts this program for whatever needs a process of its own.
return args is [InputBench.Argument] ? InputBench.RunInWindow() : IsolatedRun.Parse(args).Execute();
