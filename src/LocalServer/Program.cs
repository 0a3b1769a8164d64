/*
 * Parses the command line, starts a world and then blocks on an event until SIGINT or SIGTERM sets
 * it. Leaving the try block disposes the signal registrations first, then the event and finally
 * the world. The exit code is 0 after a signal, 2 for a bad port and 1 for the exceptions caught
 * at the end.
 */
using System.Globalization;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Hufu.LocalServer;

// Starts only the local servers, without the game, and prints their address. A game on this machine then uses them with the option --server ADDRESS.
// dotnet run --project src/LocalServer -- [--tables content/tables] [--realm FILE] [--port 8080] [--chinese] [--developer]
string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var index && index + 1 < args.Length ? args[index + 1] : null;

// Without a value, --port counts as 0. NumberStyles.None rejects signs and spaces, and ushort
// rejects 65536.
if (!ushort.TryParse(Option("--port") ?? "0", NumberStyles.None, CultureInfo.InvariantCulture, out var port))
{
    Console.Error.WriteLine("--port wants a number up to 65535.");
    return 2;
}

// DoNotVerify returns the path even if the folder doesn't exist yet.
var dataFolder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Hufu");
var language = args.Contains("--chinese") ? Language.Chinese : Language.English;
try
{
    using var world = LocalWorld.Start(new LocalWorldOptions
    {
        Tables = Option("--tables") ?? Path.Combine("content", "tables"),
        WebPort = port,
        RealmFile = Option("--realm") ?? Path.Combine(dataFolder, LocalWorldOptions.RealmFileName),
        Trouble = trouble => Console.Error.WriteLine(trouble.Describe(language)),
        Seed = Random.Shared.Next(),
        Language = language,
        IsForDevelopers = args.Contains("--developer"),
        Log = Console.Error.WriteLine,
    });
    // Log and trouble messages go to standard error, so a script can read the address from
    // standard output.
    Console.WriteLine(world.ConfigurationAddress);
    using var stop = new ManualResetEventSlim();
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    stop.Wait();
    return 0;

    void Stop(PosixSignalContext signal)
    {
        // Without this, the signal's default handling would end the process before the world is
        // disposed.
        signal.Cancel = true;
        stop.Set();
    }
}
catch (Exception fault) when (fault is SocketException or FileNotFoundException or RealmFileException)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}
