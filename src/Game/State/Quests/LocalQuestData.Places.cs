/*
 * Works out the city to name for a quest, from whichever part of the quest's data belongs to its
 * type. GetCity asks Road first and turns a road into its nearest city; only without a road does
 * it fall back to NamedCity. GetCityString uses the same two steps and marks a city found by road
 * as merely nearby.
 */
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.State;

/// <content>Where a quest is done.</content>
public sealed partial class LocalQuestData
{
    /// <summary>Its city, or the one nearest to its road; -1 for none.</summary>
    public int GetCity() => Road is { } road ? Util.sGetNearestCityAroundPath((int)road) : (int?)NamedCity ?? -1;

    /// <summary>
    /// Road is read again here because GetCity returns a bare number that no longer tells where it
    /// came from. A city without a name gives an empty text, without the suffix.
    /// </summary>
    public string GetCityString() => Util.CityName(GetCity()) is { Length: > 0 } name ? name + (Road == null ? "" : Util._T("LOC_UI_COMMON_NEARBY")) : "";

    /// <summary>
    /// A discovery counts as a road only while its City is 0. With City 0 and EnemyPath 12 the
    /// result is 12; with City 5 it is null, and NamedCity supplies the 5.
    /// </summary>
    private uint? Road => QuestType switch
    {
        QuestType.BattleCateran => QuestData?.Battle?.EnemyPath,
        QuestType.BattleTeam => QuestData?.BattleTeam?.EnemyPath,
        QuestType.Discovery when QuestData?.Discovery is { City: 0 } find => find.EnemyPath,
        _ => null,
    };

    /// <summary>
    /// Missing quest data yields null through the ?. chain, which GetCity turns into -1.
    /// </summary>
    private uint? NamedCity => QuestType switch
    {
        QuestType.ConstructAgriculture => QuestData?.Agriculture?.CityId,
        QuestType.ConstructBusiness => QuestData?.Business?.CityId,
        QuestType.ConstructMilitary => QuestData?.ConsMill?.CityId,
        QuestType.ConscriptionQuest => QuestData?.Conscription?.CityId,
        QuestType.Collection => QuestData?.Collection?.CityId,
        QuestType.VisitQuest => QuestData?.Visit?.City,
        QuestType.Discovery => QuestData?.Discovery?.City,
        QuestType.Befriend => QuestData?.Befriend?.City,
        QuestType.Induce => QuestData?.Induce?.City,
        QuestType.Purchase => QuestData?.Purchase?.City,
        QuestType.HandInItem => (uint)PlayerData.Instance.CampCityId,
        _ => null,
    };
}
