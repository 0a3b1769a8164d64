using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Distributes screen space to signs that float over a scene, so that none covers another. The most important sign must ask first.</summary>
public sealed class SignRoom
{
    private readonly List<Rect> taken = [];

    public void Clear() => taken.Clear();

    /// <summary>Reserves an area and returns its number, which is needed to change it later.</summary>
    public int Take(Rect area)
    {
        taken.Add(area);
        return taken.Count - 1;
    }

    public void Change(int place, Rect area) => taken[place] = area;

    /// <param name="own">Number of the caller's own area, which is ignored.</param>
    /// <param name="most">Only this many areas are checked, in the order in which they were reserved.</param>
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
