using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Builds a page or a part by itself, with its sample texts and pictures, for single pictures and for checks.</summary>
public static class PagePreview
{
    private const string Ground = "page Ground\n  image full texture=s_UI_BackgroundTexture/loading1";
    private const int GroundDepth = -1;

    public static Node Build(string name)
    {
        LayoutBuilder.IsPreview = true;
        try
        {
            var node = LayoutBuilder.Build(Read(name), new Node("Preview"));
            node.GetOrAdd<Panel>();
            FillLists(node);
            return node;
        }
        finally
        {
            LayoutBuilder.IsPreview = false;
        }
    }

    /// <summary>Something for dialogs to stand on.</summary>
    public static void ShowGround() =>
        LayoutBuilder.Build(LayoutParser.Parse("ground", Ground), new Node("Ground")).GetOrAdd<Panel>().Depth = GroundDepth;

    private static LayoutLine Read(string name)
    {
        if (!PageFiles.Exists(name))
            return LayoutParser.Parse($"parts/{name}.ui", $"page Preview\n  {name} Sample 0,0");
        var text = AssetBundleManager.LoadAsset<string>("page_" + name.ToLowerInvariant(), name);
        return LayoutParser.Parse($"pages/{name}.ui", text ?? throw new LayoutFault($"pages/{name}.ui", 1, "There is no such page."));
    }

    private static void FillLists(Node node)
    {
        var lists = new List<UIBetterWrapContent>();
        node.CollectInChildren(lists, includeInactive: true);
        foreach (var list in lists)
            list.MaxSize = 2 * Math.Max(list.Items.Count, 1);
    }
}
