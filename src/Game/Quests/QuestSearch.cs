using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Quests;

/// <summary>Runs a search in a building or beside a road: shows its dialog, and then what was found.</summary>
public static class QuestSearch
{
    /// <param name="leave">Called at the end of the search, to leave the place where the player has searched. Not called if a hero was found, because
    /// the page that presents the hero leaves the place itself.</param>
    public static void Begin(LocalQuestData quest, Action leave)
    {
        var search = quest.QuestData!.Discovery;
        NetHelper.reqDoQuest(quest.UID, null, null);
        quest.Talk(QuestDialogType.Start, () =>
        {
            if (search.Type == QuestDiscoveryFinishedType.FindHero)
                MenuManager.Instance.showPage(Const.Menu.PAGE_DISCOVERY_HERO, quest.UID);
            else if (search.Type == QuestDiscoveryFinishedType.FindItem)
                MenuHelper.ShowAwardPage(new Award { Items = { Util.itemProp((int)search.Item, 1) } }, leave);
            else
                leave();
        });
    }
}
