using Hufu.Tables;

namespace Hufu.Game.Design;

/// <summary>Finds what the taverns offer.</summary>
public static class RecruitRecruitCustom
{
    public static RecruitRecruitData? findById(this RecruitRecruitTable table, int id) => table.find(row => row.ID == id);

    /// <summary>The offers in use of a city. Some are made only where the player's camp stands.</summary>
    public static List<RecruitRecruitData> findByCity(this RecruitRecruitTable table, int cityId)
    {
        var isCampCity = cityId == Player.CampCityId;
        return table.filter(row => row.City == cityId && row.InUse && (isCampCity || !row.CityOnly));
    }
}
