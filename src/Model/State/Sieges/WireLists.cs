namespace Hufu.Game.Sieges;

/// <summary>Takes the lists of a status into those of the records, which are kept.</summary>
internal static class WireLists
{
    public static void Refill(this List<int> list, IReadOnlyList<uint> numbers)
    {
        list.Clear();
        for (var i = 0; i < numbers.Count; i++)
            list.Add((int)numbers[i]);
    }
}
