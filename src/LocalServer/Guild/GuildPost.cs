namespace Hufu.LocalServer.Guild;

/// <summary>
/// A member's post in a guild, with the numbers used in messages. A lower number is a higher post. Only posts that the rules refer to are listed; the
/// design tables can define more (<see cref="GuildRules.Posts"/>).
/// </summary>
internal enum GuildPost
{
    None,
    Leader,
    Deputy,
    Elite,
    Member,
}
