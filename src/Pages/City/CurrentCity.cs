using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>Information about the city that the player is in. Properties that are read in every frame must not allocate memory.</summary>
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

    /// <summary>Returns the page title for one of the city's buildings.</summary>
    public static string Title(string placeKey) => $"{Name} - {Util._T(placeKey)}";

    /// <summary>Returns the player's first active quest that has to be done in the building; null if there is none.</summary>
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
