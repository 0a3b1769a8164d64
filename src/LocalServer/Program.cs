using Hufu.LocalServer;

// Starts the servers alone, for a client elsewhere on this machine:
// dotnet run --project src/LocalServer -- [--tables content/tables] [--port 8080] [--chinese]
string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var index && index + 1 < args.Length ? args[index + 1] : null;

using var world = LocalWorld.Start(new LocalWorldOptions
{
    Tables = Option("--tables") ?? Path.Combine("content", "tables"),
    WebPort = int.Parse(Option("--port") ?? "0"),
    Language = args.Contains("--chinese") ? Language.Chinese : Language.English,
    Log = Console.Error.WriteLine,
});
using var stop = new ManualResetEventSlim();
Console.CancelKeyPress += (_, press) =>
{
    press.Cancel = true;
    stop.Set();
};
Console.WriteLine(world.ConfigurationAddress);
stop.Wait();
