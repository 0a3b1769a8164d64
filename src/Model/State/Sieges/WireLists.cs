namespace Hufu.Game.Sieges;

/// <summary>Copies number lists from status messages into lists that already exist. This avoids creating new lists every second.</summary>
internal static class WireLists
{
    public static void Refill(this List<int> list, IReadOnlyList<uint> numbers)
    {
        list.Clear();
        for (var i = 0; i < numbers.Count; i++)
            list.Add((int)numbers[i]);
    }
}
