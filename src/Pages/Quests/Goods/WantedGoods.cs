using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <summary>Shows what the player must hand in for a quest: a certain amount of a specialty, a certain item, or any item of a group.</summary>
public sealed class WantedGoods : Component
{
    public PropItemBox Item;
    public Label ItemName;
    public Label ItemQuality;
    public Label ItemClass;
    public Label ItemDes;

    /// <summary>Returns the ids of the items that the player can hand in for the quest.</summary>
    public static List<int> ItemsOf(QuestHandInItem goods) => goods is { IsGroup: true, IsSpecialty: false }
        ? QuestHandInItemGroupTable.Instance.filter(row => row.GroupID == goods.GroupId).ConvertAll(static row => row.ItemId)
        : [(int)goods.ItemId];

    public void Show(QuestHandInItem goods)
    {
        if (ItemPropTable.Instance.findById(ItemsOf(goods).FirstOrDefault()) is not { } item)
            return;
        var group = QuestHandInItemGroupTable.Instance.find(row => row.ItemId == item.ID && (goods.IsSpecialty || row.GroupID == goods.GroupId));
        var isAny = goods.IsGroup && group != null;
        Item.InitItem(item, goods.IsSpecialty ? (int)goods.Target : 0, numCost: -1, isExclusive: false);
        ItemName.Text = Util._T(isAny ? group!.GroupName : item.Name);
        ItemName.Color = Const.GetItemNameColorByStar(item.Star);
        ItemQuality.Text = Util._T(Const.GetItemQualityByStar(item.Star));
        ItemClass.Text = isAny ? "" : Util._T(group?.GroupName ?? "LOC_UI_QUEST_SPECIALTY");
        ItemDes.Text = Util._T(isAny ? group!.GroupDes : item.Desc);
    }
}
