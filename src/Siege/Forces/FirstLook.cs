namespace Hufu.SiegeField;

/// <summary>
/// Finds where the camera should look when a siege opens: at the place where the two sides are closest, but with the player's own force in view.
/// </summary>
internal static class FirstLook
{
    /// <summary>Maximum distance between the point at which the camera looks and the nearest of the player's own troops.</summary>
    private const float Foreground = 130;

    /// <summary>Returns the point that the camera should look at. Null if one of the sides has no troops on the map.</summary>
    public static Vector3? Find()
    {
        var friends = new List<Vector3>();
        var enemies = new List<Vector3>();
        foreach (var state in War.BlockStates.Values)
        {
            if (state is { TeamNumber: > 0, Occupied: not WorldWarSceneForceType.FORCE_NONE } && Map.GetBlockById(state.BlockId) is { } block)
                (IsFriend(state.Occupied) ? friends : enemies).Add(block.Position);
        }

        if (friends.Count == 0 || enemies.Count == 0)
            return null;
        var foremost = friends.MinBy(friend => enemies.Min(enemy => Vector3.Distance(friend, enemy)));
        var front = (foremost + Nearest(enemies, foremost)) / 2;

        var own = War.MyForces.Values.Where(static force => !force.IsBeaten)
            .Select(static force => Map.GetBlockById(force.CurrentBlock)?.Position).OfType<Vector3>().ToList();
        if (own.Count == 0)
            return front;
        var nearest = Nearest(own, front);
        var way = front - nearest;
        return way.Length() <= Foreground ? front : nearest + Vector3.Normalize(way) * Foreground;
    }

    private static Vector3 Nearest(List<Vector3> places, Vector3 point) => places.MinBy(place => Vector3.Distance(place, point));
}
