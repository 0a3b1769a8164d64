namespace Hufu.LocalServer.Guild;

/// <summary>
/// What members with a certain post (for example deputies) may do in their guild. Each value is the index of a bit in the number that stores the
/// rights of a post.
/// </summary>
internal enum GuildRight
{
    Admit,
    Invite,
    Announce,
    Dismiss,
}
