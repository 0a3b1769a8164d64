using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>What the pages of a town ask about the city that the player stands in. Some ask in every frame.</summary>
internal static class CurrentCity
{
    public static string Name => Util.CityName(Player.CurrentCityId);

    public static bool HasQuestToHandIn
    {
        get
        {
            for (var i = 0; i < Player.Quest.Count; i++)
            {
                if (Player.Quest[i].CanSubmit())
                    return true;
            }

            return false;
        }
    }

    public static void ShowRecord(Action<LocalCityData> show) => WorldData.Instance.ShowCity(Player.CurrentCityId, show);

    /// <summary>The title of one of its places.</summary>
    public static string Title(string placeKey) => $"{Name} - {Util._T(placeKey)}";

    /// <summary>The first of the player's running quests that is done in that building.</summary>
    public static LocalQuestData? QuestAt(CityBuildingType building)
    {
        for (var i = 0; i < Player.Quest.Count; i++)
        {
            if (Player.Quest[i] is { IsInProgress: true } quest && quest.IsInPlace(Player.CurrentCityId, building))
                return quest;
        }

        return null;
    }
}
