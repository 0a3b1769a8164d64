using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Ui;

/// <summary>The content as the game has it before anybody has logged in.</summary>
internal static class GameFiles
{
    /// <param name="args">Those of the bench; the first one may name the folder of the content.</param>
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
