namespace Hufu.LocalServer.Account;

/// <summary>The player's settings for each kind of notice: on or off.</summary>
internal sealed class NoticeSwitches : RulerPart
{
    public Dictionary<uint, bool> ByKind { get; } = [];
}
