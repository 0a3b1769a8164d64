using System.Reflection;
using System.Runtime.CompilerServices;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Loads the assemblies of the game. This assembly can't reference those that depend on it, so it finds them by their file names.</summary>
public static class Rooms
{
    /// <summary>Loads all assemblies. Layouts can then use their classes, and each assembly subscribes to the models' events.</summary>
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
