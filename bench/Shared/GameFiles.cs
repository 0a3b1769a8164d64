using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Ui;

/// <summary>Loads the game's assemblies and the files that all pages use, so that benchmarks can run parts of the game.</summary>
internal static class GameFiles
{
    /// <param name="args">The arguments of the benchmark. The first one may be the content folder.</param>
    public static void Open(params ReadOnlySpan<string> args)
    {
        Log.Written += static line => { if (line.Level > LogLevel.Info) Console.WriteLine(line.Text); };
        Utility.PackageFolder = Path.GetFullPath(args.Length > 0 ? args[0] : ".build/content");
        Rooms.Open();
        AssetBundleManager.Initialize();
        DesignDataLoader.Initialize(new BundleTableSource());
        InterfaceContent.Load();
    }
}
