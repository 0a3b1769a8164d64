using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;
using QuestType = NetMsg.QuestType;

namespace Hufu.Pages.Quests;

/// <summary>
/// Provides the texts for posted quests: quests that players have put on a board for others to take. A posted quest has no location until somebody
/// takes it.
/// </summary>
internal static class PostedQuests
{
    public static QuestQuestData? RowOf(RewardQuest posted) => QuestQuestTable.Instance.findById((int)posted.Type);

    /// <summary>Returns the noble rank that a posted quest is meant for; 0 if there is none.</summary>
    public static int RankOf(RewardQuest posted) => TitleRankTable.Instance.findByTitle((int)posted.Title)?.Level ?? 0;

    public static string GetTargetString(RewardQuest posted) => (QuestType)posted.Type switch
    {
        QuestType.ConstructAgriculture =>
            Say("LOC_UI_FONT_SANS_TASK_AGRICULTURE", QuestConstructAgricultureTable.Instance.find(row => row.Title == posted.Title)?.Target ?? 0),
        QuestType.ConstructBusiness =>
            Say("LOC_UI_FONT_SANS_TASK_BUSINESS", QuestConstructBusinessTable.Instance.find(row => row.Title == posted.Title)?.Target ?? 0),
        QuestType.ConstructMilitary =>
            Say("LOC_UI_FONT_SANS_TASK_MILITARY", QuestConstructMilitaryTable.Instance.find(row => row.Title == posted.Title)?.Target ?? 0),
        QuestType.ConscriptionQuest =>
            Say("LOC_UI_FONT_SANS_TASK_RECRUITS", QuestConscriptionTable.Instance.find(row => row.Title == posted.Title)?.Target ?? 0),
        QuestType.BattleCateran => Util._T("LOC_QUEST_NAME_4"),
        QuestType.VisitQuest => Say("LOC_UI_FONT_SANS_TASK_VISIT", Util._T("LOC_QUEST_SOME_CITY"), Util._T("LOC_UI_QUEST_DISCOVERY_HERO")),
        QuestType.Discovery => Say("LOC_UI_QUEST_SEARCH_FOR", Util._T("LOC_UI_QUEST_DISCOVERY_HERO")),
        QuestType.Collection or QuestType.HandInItem => Say("LOC_UI_FONT_SANS_TASK_COLLECTION", Util._T("LOC_UI_QUEST_DISCOVERY_ITEM")),
        _ => "",
    };

    private static string Say(string key, params object[] values) => Util.Fill(key, values);
}
