/*
 * Reads the command line, then either carries out one operator command and exits with its code, or
 * serves until SIGINT or SIGTERM arrives.
 */
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Veltrane.Server;

const ushort UsualPort = 8470;

var isDevelopment = args is [.., "--dev"];
args = isDevelopment ? args[..^1] : args;
// Whatever follows the folder, other than --port, is taken as an operator command.
if (args is ["--data", var folder, not "--port", ..])
    return OperatorCommands.Run(new ServerOptions(folder), args[2..], Console.Out);

var port = UsualPort;
// Parsing as ushort bounds the port: 70000 overflows and leads to the usage text.
var isUnderstood =
    args is ["--data", _] || (args is ["--data", _, "--port", var number] && ushort.TryParse(number, out port));
if (!isUnderstood)
{
    Console.Error.WriteLine("Usage: dotnet run --project src/Server -- --data DIR [--port N | COMMAND] [--dev]");
    Console.Error.WriteLine(OperatorCommands.Usage);
    return 1;
}

// Registered before the server starts, so that a signal during the start is kept until the await
// below.
var stopRequested = new TaskCompletionSource();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, RequestStop);
using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, RequestStop);
try
{
    using var server = new GameServer(new ServerOptions(args[1]) { Port = port, IsDevelopment = isDevelopment });
    await server.Started;
    Console.WriteLine($"Serving at {server.Address}");
    await stopRequested.Task;
    return 0;
}
catch (Exception error)
    when (error is SocketException or IOException or UnauthorizedAccessException or System.Data.Common.DbException)
{
    Console.Error.WriteLine($"The server cannot start: {error.Message}");
    return 1;
}

void RequestStop(PosixSignalContext signal)
{
    // Cancels the default termination, so that the server is disposed on the way out.
    signal.Cancel = true;
    stopRequested.TrySetResult();
}
