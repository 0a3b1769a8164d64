namespace Hufu.LocalServer.Account;

/// <summary>The guide's track for a ruler, and the gifts that it has already given them.</summary>
internal sealed class GuideBook : RulerPart
{
    public uint Track { get; set; }

    public HashSet<string> Given { get; } = [];

    /// <summary>Returns true on the first call with a name and marks the gift as given.</summary>
    public bool Owes(string gift) => Given.Add(gift);
}
