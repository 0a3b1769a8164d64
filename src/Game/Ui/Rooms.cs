using System.Reflection;
using System.Runtime.CompilerServices;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// Loads the assemblies that contain the pages and other parts of the game. They are found by file name, because this assembly can't reference them.
/// </summary>
public static class Rooms
{
    /// <summary>Loads all assemblies. Their classes can then be used in layouts, and their module initializers run.</summary>
    public static void Open()
    {
        string[] files = [.. Find("Hufu.Game*.dll"), .. Find("Hufu.Pages.*.dll")];
        foreach (var room in files.Select(Assembly.LoadFrom))
        {
            ComponentTypes.Register(room);
            RuntimeHelpers.RunModuleConstructor(room.ManifestModule.ModuleHandle);
        }
    }

    private static IEnumerable<string> Find(string pattern) => Directory.EnumerateFiles(AppContext.BaseDirectory, pattern);
}
