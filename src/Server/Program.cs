using System.Runtime.InteropServices;
using Tumbrix.Server;

// The server alone, for several games at once: every setting is an option, as in "--port 7350 --schedule demo".
ServerSettings settings;
try
{
    settings = Options.Read(args) with { Log = Console.WriteLine };
}
catch (ArgumentException e)
{
    Console.Error.WriteLine(e.Message);
    return 2;
}

var end = new TaskCompletionSource();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
await using var server = await LocalServer.Start(settings);
Console.WriteLine($"Listening on {settings.Address}:{server.Port}");
await end.Task;
return 0;

void Stop(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.TrySetResult();
}
