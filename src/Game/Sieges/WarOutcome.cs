using Hufu.Game.Core;
using Hufu.Game.World;
using NetMsg;

namespace Hufu.Game.Sieges;

/// <summary>Describes the result of a war for the message at its end.</summary>
public static class WarOutcome
{
    /// <summary>Returns a text that says who holds the city now.</summary>
    public static string Of(WorldWarEnd end) => end.Result switch
    {
        WorldWarResult.Force1Win => Util.Fill("LOC_CITY_FORCE_CHANGED", ForceLook.Name((int)end.Force1), Util.CityName((int)end.City2)),
        WorldWarResult.Force2Win or WorldWarResult.Draw => Util.Fill("LOC_UI_SIEGE_HELD", Util.CityName((int)end.City2)),
        _ => "",
    };

    /// <summary>Returns the results of the player's troops, or null if they didn't take part.</summary>
    public static WorldWarUserInfo? DeedsIn(WorldWarEnd end) =>
        end.Force1TolList.Concat(end.Force2TolList).FirstOrDefault(static line => line.UserId == Player.PlayerId);
}
