namespace Hufu.LocalServer.Guild;

/// <summary>The rights that guild members can have. A member's rights depend on the member's post, for example deputy.</summary>
/// <remarks>The rights of a post are stored as the bits of one number. The value of each right is the index of its bit.</remarks>
internal enum GuildRight
{
    Admit,
    Invite,
    Announce,
    Dismiss,
}
