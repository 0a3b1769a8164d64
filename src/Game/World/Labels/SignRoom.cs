using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>The room on the screen for signs that float over a scene. They ask for it one after the other, the most important first, and none covers another.</summary>
public sealed class SignRoom
{
    private readonly List<Rect> taken = [];

    public void Clear() => taken.Clear();

    /// <summary>Answers the number of the place, with which its holder can change it.</summary>
    public int Take(Rect area)
    {
        taken.Add(area);
        return taken.Count - 1;
    }

    public void Change(int place, Rect area) => taken[place] = area;

    /// <param name="own">The place of the one who asks, which is no hindrance.</param>
    /// <param name="most">Only so many places are looked at, those that were taken first.</param>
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
