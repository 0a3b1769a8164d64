namespace Hufu.LocalServer.Guild;

/// <summary>What a post may do, numbered by its bit.</summary>
internal enum GuildRight
{
    Admit,
    Invite,
    Announce,
    Dismiss,
}
