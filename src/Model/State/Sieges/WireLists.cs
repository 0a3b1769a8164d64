namespace Hufu.Game.Sieges;

/// <summary>Copies lists from status messages to existing lists, to avoid allocating new ones.</summary>
internal static class WireLists
{
    public static void Refill(this List<int> list, IReadOnlyList<uint> numbers)
    {
        list.Clear();
        for (var i = 0; i < numbers.Count; i++)
            list.Add((int)numbers[i]);
    }
}
