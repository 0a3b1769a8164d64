namespace Hufu.LocalServer.Social;

/// <summary>
/// What computer rulers have said to the same people: one part for each audience. No line comes again before all others that fit as well
/// have had their turn, whoever speaks.
/// </summary>
internal sealed class Repertoire : RealmPart
{
    /// <summary>The keys of the lines, the one that was said last at the end.</summary>
    private readonly List<string> said = [];

    /// <summary>All that these lines could say is still in everybody's ears.</summary>
    public bool IsWornOut(IReadOnlyCollection<string> lines)
    {
        var recent = said.Count * 2 / 3;
        return lines.All(said.TakeLast(recent).Contains);
    }

    public string Next(IReadOnlyCollection<string> lines)
    {
        string[] fresh = [.. lines.Except(said)];
        var line = fresh.Length > 0 ? fresh[Realm.Chance.Next(fresh.Length)] : said.First(lines.Contains);
        said.Remove(line);
        said.Add(line);
        return line;
    }
}
