using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Reserves screen space for signs above a scene, so that no sign covers another. Reserve space for the most important sign first.</summary>
public sealed class SignRoom
{
    private readonly List<Rect> taken = [];

    public void Clear() => taken.Clear();

    /// <summary>Reserves an area. Returns its number, with which <see cref="Change"/> can move it later.</summary>
    public int Take(Rect area)
    {
        taken.Add(area);
        return taken.Count - 1;
    }

    public void Change(int place, Rect area) => taken[place] = area;

    /// <summary>Returns whether an area overlaps none of the reserved areas.</summary>
    /// <param name="own">Number of the caller's own reserved area, which is ignored. -1 if the caller has reserved none.</param>
    /// <param name="most">How many reserved areas to check, beginning with the one that was reserved first. By default, all are checked.</param>
    public bool IsFree(Rect area, int own, int most = int.MaxValue)
    {
        for (var place = 0; place < Math.Min(taken.Count, most); place++)
        {
            if (place != own && taken[place].Overlaps(area))
                return false;
        }

        return true;
    }
}
