namespace Hufu.Game.Tutorial;

/// <summary>Remembers the buttons over which the guide has led the player.</summary>
public sealed class KnownWays
{
    private readonly HashSet<(string Page, string Key)> ways = [];

    /// <summary>He goes them himself: the guide has not had to press the last button for him.</summary>
    public bool AreHisOwn { get; set; } = true;

    public Familiarity Of(string page, string key)
    {
        if (ways.Contains((page, key)))
            return Familiarity.KnownWay;
        return ways.Any(way => way.Page == page) ? Familiarity.NewButton : Familiarity.NewPage;
    }

    /// <summary>He is led over it now.</summary>
    /// <returns>How well he knew it before.</returns>
    public Familiarity Take(string page, string key)
    {
        var before = Of(page, key);
        ways.Add((page, key));
        return before;
    }
}
