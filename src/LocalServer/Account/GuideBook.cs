namespace Hufu.LocalServer.Account;

/// <summary>The variant of the guide that a ruler plays, and the gifts that the guide has already given them.</summary>
internal sealed class GuideBook : RulerPart
{
    public uint Track { get; set; }

    public HashSet<string> Given { get; } = [];

    /// <summary>Returns true if the guide hasn't given this gift yet, and marks it as given.</summary>
    public bool Owes(string gift) => Given.Add(gift);
}
