using System.Runtime.Loader;
using Hufu.Engine;
using Hufu.Play.Tests;

/// <summary>
/// Runs tests inside the real program, with its window and its servers. The runtime calls this class before the program starts if the environment
/// variable DOTNET_STARTUP_HOOKS names this assembly.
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

    /// <summary>
    /// Uses a temporary data folder, so that the test doesn't change the player's own realm. Set XDG_DATA_HOME to choose a folder and keep it.
    /// </summary>
    private static void LeaveThePlayerAlone()
    {
        if (Environment.GetEnvironmentVariable("XDG_DATA_HOME") == null)
            Machine.PlayersFolder = Machine.MakePassingFolder();
    }
}
