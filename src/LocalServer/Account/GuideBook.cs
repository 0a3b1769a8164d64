namespace Hufu.LocalServer.Account;

/// <summary>Stores which variant of the guide (the tutorial) a ruler gets, and which of the guide's gifts the ruler has already received.</summary>
internal sealed class GuideBook : RulerPart
{
    public uint Track { get; set; }

    public HashSet<string> Given { get; } = [];

    /// <summary>Returns true if the guide hasn't given this gift yet, and marks it as given.</summary>
    public bool Owes(string gift) => Given.Add(gift);
}
