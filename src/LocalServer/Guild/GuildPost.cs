namespace Hufu.LocalServer.Guild;

/// <summary>
/// What a member is in his guild, numbered as on the wire. A lower number stands higher. Here stand the posts that rules name; the design data
/// may have more (<see cref="GuildRules.Posts"/>).
/// </summary>
internal enum GuildPost
{
    None,
    Leader,
    Deputy,
    Elite,
    Member,
}
