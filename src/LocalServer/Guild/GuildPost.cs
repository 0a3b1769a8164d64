namespace Hufu.LocalServer.Guild;

/// <summary>What a member is in his guild, numbered as on the wire. A lower number stands higher.</summary>
internal enum GuildPost
{
    None,
    Leader,
    Deputy,
    Elite,
    Member,
}
