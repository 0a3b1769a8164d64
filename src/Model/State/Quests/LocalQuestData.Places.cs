using Hufu.Game.Core;
using Hufu.Tables;
using QuestType = NetMsg.QuestType;

namespace Hufu.Game.State;

/// <content>The city, building or road where a quest takes place.</content>
public sealed partial class LocalQuestData
{
    /// <summary>
    /// Returns the id of the city where the quest takes place. For a quest on a road, returns the nearest city. Returns -1 if there is none.
    /// </summary>
    public int GetCity() => Road is { } road ? Util.sGetNearestCityAroundPath((int)road) : (int?)NamedCity ?? -1;

    public string GetCityString() => Road == null ? Util.CityName(GetCity()) : Util.AreaOf(GetCity());

    /// <summary>
    /// Returns the building in which the quest takes place. Returns INVALID for a quest on a road and for a quest with a page of its own.
    /// </summary>
    public CityBuildingType GetPlace() =>
        QuestType == QuestType.Collection ? CityBuildingType.CITYHALL : (CityBuildingType?)NamedPlace ?? CityBuildingType.INVALID;

    /// <summary>Returns whether the quest takes place in this building of this city.</summary>
    public bool IsInPlace(int cityId, CityBuildingType type) => NamedPlace is { } place && (CityBuildingType)place == type && NamedCity == cityId;

    /// <summary>Returns the background of the page on which the player chooses heroes for the quest.</summary>
    public PaintBG GetBackgroundPaint() => QuestType switch
    {
        QuestType.ConstructAgriculture => PaintBG.CITY_FARMLAND,
        QuestType.ConstructBusiness => PaintBG.CITY_MARKET,
        QuestType.ConstructMilitary => PaintBG.CITY_BARRACK,
        QuestType.ConscriptionQuest => PaintBG.CITY_STREET,
        _ => 0,
    };

    /// <summary>Returns the background of the page that shows the heroes at work on the quest.</summary>
    public PaintBG GetProcessBackgroundPaint() => QuestType switch
    {
        QuestType.ConstructAgriculture => PaintBG.FARMING,
        QuestType.ConstructBusiness => PaintBG.BUILDINGMARKET,
        QuestType.ConstructMilitary => PaintBG.TRAINING1,
        QuestType.ConscriptionQuest => PaintBG.CONSCRIPTION,
        _ => 0,
    };

    private uint? NamedPlace => QuestType switch
    {
        QuestType.ConstructAgriculture => QuestData?.Agriculture?.Place,
        QuestType.ConstructBusiness => QuestData?.Business?.Place,
        QuestType.ConstructMilitary => QuestData?.ConsMill?.Place,
        QuestType.ConscriptionQuest => QuestData?.Conscription?.Place,
        QuestType.VisitQuest => QuestData?.Visit?.Place,
        QuestType.Discovery => QuestData?.Discovery?.Place,
        QuestType.Befriend => QuestData?.Befriend?.Place,
        QuestType.Induce => QuestData?.Induce?.Place,
        QuestType.Purchase => QuestData?.Purchase?.Place,
        _ => null,
    };

    private uint? Road => QuestType switch
    {
        QuestType.BattleCateran => QuestData?.Battle?.EnemyPath,
        QuestType.BattleTeam => QuestData?.BattleTeam?.EnemyPath,
        QuestType.Discovery when QuestData?.Discovery is { City: 0 } find => find.EnemyPath,
        _ => null,
    };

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
        QuestType.HandInItem => (uint)Player.CampCityId,
        _ => null,
    };
}
