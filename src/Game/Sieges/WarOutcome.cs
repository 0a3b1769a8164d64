using Hufu.Game.Core;
using Hufu.Game.World;
using NetMsg;

namespace Hufu.Game.Sieges;

/// <summary>What the notice of a war's end tells.</summary>
public static class WarOutcome
{
    /// <summary>Whose the city is now, in words.</summary>
    public static string Of(WorldWarEnd end) => end.Result switch
    {
        WorldWarResult.Force1Win => Util.Fill("LOC_CITY_FORCE_CHANGED", ForceLook.Name((int)end.Force1), Util.CityName((int)end.City2)),
        WorldWarResult.Force2Win or WorldWarResult.Draw => Util.Fill("LOC_UI_SIEGE_HELD", Util.CityName((int)end.City2)),
        _ => "",
    };

    /// <summary>What the player's troops have done in it; null without any.</summary>
    public static WorldWarUserInfo? DeedsIn(WorldWarEnd end) =>
        end.Force1TolList.Concat(end.Force2TolList).FirstOrDefault(static line => line.UserId == Player.PlayerId);
}
