namespace Hufu.LocalServer.Guild;

/// <summary>
/// The posts in a guild, from the highest to the lowest. Players without a guild have the post None. Messages contain the posts as numbers, so don't
/// change the order. The design tables can define more posts (<see cref="GuildRules.Posts"/>).
/// </summary>
internal enum GuildPost
{
    None,
    Leader,
    Deputy,
    Elite,
    Member,
}
