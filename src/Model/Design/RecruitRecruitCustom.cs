using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>Finds the recruiting offers of taverns.</summary>
public static class RecruitRecruitCustom
{
    public static RecruitRecruitData? findById(this RecruitRecruitTable table, int id) => table.find(row => row.ID == id);

    /// <summary>
    /// Returns the heroes who can be hired in a city's tavern. Some of them are only available if the player's camp is in this city.
    /// </summary>
    public static List<RecruitRecruitData> findByCity(this RecruitRecruitTable table, int cityId)
    {
        var isCampCity = cityId == Player.CampCityId;
        return table.filter(row => row.City == cityId && row.InUse && (isCampCity || !row.CityOnly));
    }
}
