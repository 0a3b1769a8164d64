/*
 * Now reads the player's current target and turns it into a place and a reason. For a city,
 * ReasonInCity searches the quests and the adventure; for a monster, To decides by its type. To
 * also works without a ride, and MultipleOperationUI uses it to name monsters. Where no city name
 * or quest is found, CityFacts.None stands in for the text.
 */
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.World.WorldMonster;

namespace Hufu.Pages.World;

/// <summary>The destination of the player's figure and the reason for the ride.</summary>
internal readonly record struct Errand(string Place, string Reason)
{
    /// <summary>
    /// Compares with the same placeholder that NameOf and ReasonInCity return when they find
    /// nothing.
    /// </summary>
    public bool HasReason => Reason != CityFacts.None;

    /// <summary>Returns where the player is riding, and why. Returns null if the player isn't riding, or if the destination has no name.</summary>
    public static Errand? Now(MenuHelper.MoveInfoType? occasion = null) => Player.CurrentCityId != -1 ? null : Player.TargetType switch
    {
        TargetType.TARGET_CITY => new Errand(Util.CityName(Player.TargetCityId) is { Length: > 0 } name ? name : CityFacts.None, ReasonInCity(occasion)),
        TargetType.TARGET_MONSTER when WorldMonsterManager.Instance?.GetWorldMonster(Player.TargetMonsterId) is { } monster => To(monster),
        _ => null,
    };

    /// <summary>
    /// Null, an empty text and "0" all mean that there is no adventure target.
    /// </summary>
    public static bool IsAdventure => Player.AdvDataNew.TargetWAndEId is { Length: > 0 } and not "0";

    /// <summary>
    /// Quests name their city as the place, and the rest name the area of the road. The first two
    /// cases also need their quest or event to be found; if it is missing, the monster falls
    /// through to the last case and gets the general text for no reason.
    /// </summary>
    public static Errand To(WorldMonster monster) => monster.Type switch
    {
        MonsterType.QUEST_BATTLE or MonsterType.QUEST_DISCOVERY when Player.GetQuestByUid((long)monster.DataUID) is { } quest =>
            new Errand(quest.GetCityString(), NameOf(quest)),
        MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE when Player.AdvDataNew.getEvent(monster.WareId, (int)monster.DataUID) is { } adventure =>
            Beside(monster, adventure.BaseData.Name),
        MonsterType.CYCLE_BATTLE => Beside(monster, "LOC_UI_GOAL_NAME_CYCLE_BATTLE"),
        MonsterType.HERO_CHALLENGE => Beside(monster, "LOC_UI_HERO_CHALLENGE_QUEST"),
        MonsterType.RESOURCE_MONSTER => Beside(monster, "LOC_UI_TEAM_INFO_STATUS_RESOURCE_SOLDIER"),
        _ => Beside(monster, "LOC_UI_COMMON_NONE"),
    };

    /// <summary>
    /// Null if the table has no row for the quest type; callers must allow for that.
    /// </summary>
    private static QuestQuestData? RowOf(LocalQuestData quest) => QuestQuestTable.Instance.findById((int)quest.QuestType);

    private static string NameOf(LocalQuestData quest) => RowOf(quest) is { } row ? Util._T(row.Name) : CityFacts.None;

    private static Errand Beside(WorldMonster monster, string reason) => new(Util.AreaOfRoad(monster.PathId), Util._T(reason));

    /// <summary>
    /// The first match wins: the first ride to a city, then a finished quest if the occasion is
    /// QuestGoCity, then an adventure, then the quests below. An adventure therefore hides an
    /// accepted quest in the same city.
    /// </summary>
    private static string ReasonInCity(MenuHelper.MoveInfoType? occasion)
    {
        if (occasion == MenuHelper.MoveInfoType.FirstGoCity)
            return Util._T("LOC_UI_FIRST_GO_TO_CITY");
        var finished = Player.Quest.Where(static quest => quest.QuestState == QuestState.FinishQuest).ToList();
        if (occasion == MenuHelper.MoveInfoType.QuestGoCity && finished is [var first, ..])
            return NameOf(first);
        if (IsAdventure)
            return Util._T("LOC_UI_ADV_EVENT_NAME_04");
        // An accepted quest in the target city goes first. Failing that, the last finished quest
        // of the two listed subtypes gives the reason, whatever its city.
        var quest = Player.Quest.FirstOrDefault(static quest => quest.QuestState == QuestState.AcceptQuest && quest.GetCity() == Player.TargetCityId)
            ?? finished.FindLast(static quest => RowOf(quest)?.SubType is QuestSubType.BATTLE_CATERAN or QuestSubType.DISCOVERY);
        return quest == null ? CityFacts.None : NameOf(quest);
    }
}
