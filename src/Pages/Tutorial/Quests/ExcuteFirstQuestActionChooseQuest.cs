using Hufu.Engine;
using Hufu.Game.Tutorial;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Guides the player to the quests of the city's farmland, and then to the page that selects heroes for a quest. During this lesson, that page
/// selects only the player's first hero.
/// </summary>
public sealed class ExcuteFirstQuestActionChooseQuest : GuideStep
{
    /// <summary>Whether the player has accepted a quest to work on a city's fields and hasn't finished it yet.</summary>
    public static bool HasWork => Player.Quest.Any(static quest => quest is { QuestType: QuestType.ConstructAgriculture, IsInProgress: true });

    protected override IEnumerator<Wait> Guide()
    {
        if (!HasWork)
            yield break;
        TakeOver(PAGE_CITY_CONSTRUCT, EVENT_CITY_CONSTRUCT_HERO_SELECT);
        var construct = When(PAGE_CITY_CONSTRUCT, EVENT_CITY_CONSTRUCT_SHOW_END);
        if (!IsUp(PAGE_CITY_QUEST_LIST))
        {
            var list = When(PAGE_CITY_QUEST_LIST, EVENT_CITY_QUEST_LIST_SHOW_END);
            yield return Press(PAGE_CITY_FARMLAND_ENTRY, DATA_CITY_FARMLAND_ENTRY_QUEST_BUTTON, EVENT_CITY_FARMLAND_ENTRY_CLICK_QUEST_BUTTON);
            yield return list;
        }

        yield return Press(PAGE_CITY_QUEST_LIST, DATA_CITY_QUEST_LIST_CLICK_FINISH_BUTTON, EVENT_CITY_QUEST_LIST_CLICK_FINISH_BUTTON);
        yield return construct;
    }
}
