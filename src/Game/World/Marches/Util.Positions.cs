using System.Numerics;
using Hufu.Game.State;
using Hufu.Game.World;

namespace Hufu.Game.Core;

/// <content>Where the player's teams and legion are on the map of the world.</content>
public static partial class Util
{
    /// <summary>Where a march is to be seen: in its city, at its figure, or where it was last told to be. Null while no world is loaded.</summary>
    /// <param name="teamIndex">The team that marches; the legion has no figure.</param>
    public static Vector3? GetPosition(MoveData march, int teamIndex = -1)
    {
        if (WorldPathManager.Instance is not { } roads)
            return null;
        if (!march.IsOut)
            return WorldPathManager.PlaceOfCity(march.CurrentCityId);
        if (WorldWarTeamManager.Instance?.TeamList.GetValueOrDefault(teamIndex) is { } figure)
            return figure.Position;
        return march.PathData.Path is { } path && roads.GetPath((int)path.CurPath) is { } road ? road.GetPositionOnPath(path.CurPer) : null;
    }
}
