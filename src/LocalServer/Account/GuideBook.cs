namespace Hufu.LocalServer.Account;

/// <summary>Which track of the guide leads a ruler, and what it has given him.</summary>
internal sealed class GuideBook : RulerPart
{
    public uint Track { get; set; }

    public HashSet<string> Given { get; } = [];

    /// <summary>True for the first call with a name: what the guide gives, it gives once.</summary>
    public bool Owes(string gift) => Given.Add(gift);
}
