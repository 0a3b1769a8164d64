using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>Finds the recruiting offers of taverns.</summary>
public static class RecruitRecruitCustom
{
    public static RecruitRecruitData? findById(this RecruitRecruitTable table, int id) => table.find(row => row.ID == id);

    /// <summary>Returns the active offers of a city. Some offers are only available in the city where the player has their camp.</summary>
    public static List<RecruitRecruitData> findByCity(this RecruitRecruitTable table, int cityId)
    {
        var isCampCity = cityId == Player.CampCityId;
        return table.filter(row => row.City == cityId && row.InUse && (isCampCity || !row.CityOnly));
    }
}
