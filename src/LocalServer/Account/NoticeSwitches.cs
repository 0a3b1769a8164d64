namespace Hufu.LocalServer.Account;

/// <summary>The kinds of notices that a player has switched on or off.</summary>
internal sealed class NoticeSwitches : RulerPart
{
    public Dictionary<uint, bool> ByKind { get; } = [];
}
