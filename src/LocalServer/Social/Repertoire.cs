namespace Hufu.LocalServer.Social;

/// <summary>
/// The lines that computer players have said to one audience, such as a guild. A line is repeated only after all other suitable lines.
/// </summary>
internal sealed class Repertoire : RealmPart
{
    /// <summary>Text keys of the lines that computer players have said. The most recent line is at the end.</summary>
    private readonly List<string> said = [];

    /// <summary>Whether all of the given lines were said recently.</summary>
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
