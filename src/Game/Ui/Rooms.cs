using System.Reflection;
using System.Runtime.CompilerServices;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>The projects of which the game is made. Nobody here can name those above this one, so they are known by their files beside the program.</summary>
public static class Rooms
{
    /// <summary>From now on layouts can name the classes of all rooms, and each room hears what the models tell.</summary>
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
