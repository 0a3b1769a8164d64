using Hufu.Engine;
using Hufu.Game.Core;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <summary>
/// Builds a single page or part of a page with sample texts and pictures, for screenshots and checks. The code of the page is disabled, because it
/// would need the data of a player.
/// </summary>
public static class PagePreview
{
    private const string Ground = "page Ground\n  image full texture=s_UI_BackgroundTexture/worldmap";
    private const string MainScreen = PAGE_MAIN;

    public static Node Build(string name) => Build(Read(name));

    /// <summary>Shows what is usually behind a page: the map and the main screen.</summary>
    public static void ShowGround(string page)
    {
        Build(LayoutParser.Parse("ground", Ground)).Get<Panel>()!.Depth = -2;
        if (page != MainScreen && MenuManager.Instance.hasPage(MainScreen, includeDynamic: true))
            Build(MainScreen).Get<Panel>()!.Depth = -1;
    }

    private static Node Build(LayoutLine page)
    {
        LayoutBuilder.IsPreview = true;
        try
        {
            var node = LayoutBuilder.Build(page, new Node("Preview"), PutToSleep);
            node.GetOrAdd<Panel>();
            FillLists(node);
            return node;
        }
        finally
        {
            LayoutBuilder.IsPreview = false;
        }
    }

    private static LayoutLine Read(string name)
    {
        if (!PageFiles.Exists(name))
            return LayoutParser.Parse($"parts/{name}.ui", $"page Preview\n  {name} Sample 0,0");
        var text = AssetBundleManager.LoadAsset<string>("page_" + name.ToLowerInvariant(), name);
        return LayoutParser.Parse($"pages/{name}.ui", text ?? throw new LayoutFault($"pages/{name}.ui", 1, "There is no such page."));
    }

    private static void PutToSleep(Node page)
    {
        foreach (var component in page.AllBelow<Component>(includeInactive: true))
            component.Enabled = component.GetType().Assembly.GetName().Name?.StartsWith("Hufu.Pages", StringComparison.Ordinal) != true;
    }

    private static void FillLists(Node node)
    {
        foreach (var list in node.AllBelow<UIBetterWrapContent>(includeInactive: true))
            list.MaxSize = 2 * Math.Max(list.Items.Count, 1);
    }
}
