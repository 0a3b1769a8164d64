using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>Rewards as lists on pages: a copy of the page's template for each thing, added behind those that are there.</content>
public static partial class Util
{
    /// <summary>Lists what the server has given.</summary>
    public static void sCreateAwardItem(Node root, AwardItemUI template, Award? award)
    {
        foreach (var item in award?.Items ?? [])
        {
            if ((AwardItemType)item.Type != AwardItemType.INVALID)
                AddBox(root, template).init(item, isOpenGetWay: true);
        }
    }

    /// <summary>Lists what an award will give the player himself; nothing for one that the tables don't know.</summary>
    /// <param name="showBuyButton">The details of a thing offer to buy it.</param>
    public static void sCreatAwardItems(Node root, AwardItemUI template, int awardId, bool showBuyButton)
    {
        foreach (var item in sGetCommonAwardData(awardId))
            AddBox(root, template).init(item.Type, item.Number, item.Id, isOpenGetWay: true, isext: 0, showBuyButton, isChangeFrame: true);
    }

    private static AwardItemUI AddBox(Node root, AwardItemUI template)
    {
        var box = template.Node.Clone(root);
        box.Active = true;
        return box.Get<AwardItemUI>()!;
    }
}
