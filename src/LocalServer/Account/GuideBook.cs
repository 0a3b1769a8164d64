namespace Hufu.LocalServer.Account;

/// <summary>Stores which variant of the tutorial a player gets, and which of the tutorial's gifts the player has already received.</summary>
internal sealed class GuideBook : RulerPart
{
    public uint Track { get; set; }

    public HashSet<string> Given { get; } = [];

    /// <summary>Returns true if the tutorial hasn't given this gift yet, and marks it as given.</summary>
    public bool Owes(string gift) => Given.Add(gift);
}
