namespace Hufu.LocalServer.Guild;

/// <summary>Rights that a post can have. The value is the number of the bit.</summary>
internal enum GuildRight
{
    Admit,
    Invite,
    Announce,
    Dismiss,
}
