namespace Hufu.LocalServer.Guild;

/// <summary>Rights that a post can have. The value is the right's bit in the number that stores all rights of a post.</summary>
internal enum GuildRight
{
    Admit,
    Invite,
    Announce,
    Dismiss,
}
