using System.Reflection;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Desktop;

/// <summary>Prepares what every way of running the game needs and starts the one that was asked for.</summary>
internal static class Launcher
{
    public static int Run(Options options)
    {
        Log.Written += Print;
        RegisterPages();
        if (options.Content is { } content)
            Utility.PackageFolder = Path.GetFullPath(content);
        if (options.Language is { } language)
            BuildConfig.Instance.Lang = language;
        return options.Shot != null ? Shot.Take(options) : 0;
    }

    /// <summary>Pages are found by name only, so their projects are known by where they lie.</summary>
    private static void RegisterPages()
    {
        ComponentTypes.Register(typeof(GameApp).Assembly);
        foreach (var file in Directory.EnumerateFiles(AppContext.BaseDirectory, "Hufu.Pages.*.dll"))
            ComponentTypes.Register(Assembly.LoadFrom(file));
    }

    private static void Print(LogLine line)
    {
        if (line.Level > LogLevel.Info)
            Console.Error.WriteLine(line.Stack.Length > 0 ? $"{line.Text}\n{line.Stack}" : line.Text);
    }
}
