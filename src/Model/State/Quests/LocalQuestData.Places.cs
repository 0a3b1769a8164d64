using Hufu.Game.Core;
using Hufu.Tables;
using QuestType = NetMsg.QuestType;

namespace Hufu.Game.State;

/// <content>The places where quests are done.</content>
public sealed partial class LocalQuestData
{
    /// <summary>Returns the quest's city, or the one nearest to its road; -1 if there is none.</summary>
    public int GetCity() => Road is { } road ? Util.sGetNearestCityAroundPath((int)road) : (int?)NamedCity ?? -1;

    public string GetCityString() => Road == null ? Util.CityName(GetCity()) : Util.AreaOf(GetCity());

    /// <summary>Returns the building in which the quest is done. Returns INVALID if it is done on the road or has its own page.</summary>
    public CityBuildingType GetPlace() =>
        QuestType == QuestType.Collection ? CityBuildingType.CITYHALL : (CityBuildingType?)NamedPlace ?? CityBuildingType.INVALID;

    /// <summary>Returns whether the quest is done in this building of this city.</summary>
    public bool IsInPlace(int cityId, CityBuildingType type) => NamedPlace is { } place && (CityBuildingType)place == type && NamedCity == cityId;

    /// <summary>Returns the background for the page on which the player chooses heroes.</summary>
    public PaintBG GetBackgroundPaint() => QuestType switch
    {
        QuestType.ConstructAgriculture => PaintBG.CITY_FARMLAND,
        QuestType.ConstructBusiness => PaintBG.CITY_MARKET,
        QuestType.ConstructMilitary => PaintBG.CITY_BARRACK,
        QuestType.ConscriptionQuest => PaintBG.CITY_STREET,
        _ => 0,
    };

    /// <summary>Returns the background for the heroes at work.</summary>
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
