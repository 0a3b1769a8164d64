namespace Hufu.Game.Tutorial;

/// <summary>Remembers the buttons over which the guide has led the player, and what else lies behind him.</summary>
public sealed class KnownWays
{
    /// <summary>Whoever lets the guide press for him so often in a row wants to be led.</summary>
    private const int LedFrom = 3;

    private readonly HashSet<(string Page, string Key)> ways = [];
    private int pressedForHim;

    /// <summary>What he has been told, has answered or has done on the way, and needn't again.</summary>
    public HashSet<string> Behind { get; } = [];

    /// <summary>He has gone back by himself. Nobody takes him over the next button before he wants to go on.</summary>
    public bool WaitForHim { get; set; }

    /// <summary>He goes them himself, and at his own pace.</summary>
    public bool AreHisOwn => pressedForHim < LedFrom;

    public Familiarity Of(string page, string key)
    {
        if (ways.Contains((page, key)))
            return Familiarity.KnownWay;
        return ways.Any(way => way.Page == page) ? Familiarity.NewButton : Familiarity.NewPage;
    }

    /// <param name="isByHimself">The guide has not had to press the button for him.</param>
    public void Go(bool isByHimself) => pressedForHim = isByHimself ? 0 : pressedForHim + 1;

    /// <summary>He is led over it now, and not waited for any longer.</summary>
    /// <returns>How well he knew it before.</returns>
    public Familiarity Take(string page, string key)
    {
        var before = Of(page, key);
        ways.Add((page, key));
        WaitForHim = false;
        return before;
    }
}
