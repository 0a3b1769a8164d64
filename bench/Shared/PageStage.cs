using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

/// <summary>Prepares everything that a page needs to be opened and laid out without a window or a server.</summary>
internal static class PageStage
{
    public static void Prepare()
    {
        GameFiles.Open();
        LocalizationManager.InitLocMap();
        new Node("Pages").Add<MenuRoot>();
        MenuManager.Instance.init();
        Frame.Draw += static () =>
        {
            Camera.Interface.List.Clear();
            Panels.Submit(Camera.Interface);
        };
    }
}
