using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Ui;
using Hufu.Tables;

/// <summary>What a page needs to be opened and laid out without a window or a server.</summary>
internal static class PageStage
{
    public static void Prepare()
    {
        Utility.PackageFolder = Path.GetFullPath(Path.Combine(".build", "content"));
        Rooms.Open();
        AssetBundleManager.Initialize();
        DesignDataLoader.Initialize(new BundleTableSource());
        LocalizationManager.InitLocMap();
        InterfaceContent.Load();
        new Node("Pages").Add<MenuRoot>();
        MenuManager.Instance.init();
        Frame.Draw += static () =>
        {
            Camera.Interface.List.Clear();
            Panels.Submit(Camera.Interface);
        };
    }
}
