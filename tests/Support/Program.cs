// The test runner starts this program to run one isolated test or journey in a process of its own.
return IsolatedRun.Parse(args).Execute();
