using System.Runtime.Loader;
using Hufu.Engine;
using Hufu.Play.Tests;

/// <summary>
/// The runtime calls it before the real program begins, if DOTNET_STARTUP_HOOKS names this assembly: a played test then plays in that
/// program's window and on its servers.
/// </summary>
internal static class StartupHook
{
    public static void Initialize()
    {
        var folder = Path.GetDirectoryName(typeof(StartupHook).Assembly.Location)!;
        AssemblyLoadContext.Default.Resolving += (loader, name) =>
            Path.Combine(folder, name.Name + ".dll") is var file && File.Exists(file) ? loader.LoadFromAssemblyPath(file) : null;
        LeaveThePlayerAlone();
        if (Environment.GetEnvironmentVariable("HUFU_GUEST") == "start")
            Arrival.Watch();
        else
            Guest.Wait();
    }

    /// <summary>What a test plays is not for his realm. Whoever wants a folder kept names it.</summary>
    private static void LeaveThePlayerAlone()
    {
        if (Environment.GetEnvironmentVariable("XDG_DATA_HOME") == null)
            Machine.PlayersFolder = Machine.MakePassingFolder();
    }
}
