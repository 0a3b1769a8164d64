/*
 * Tells whether a technology can be studied, and if not, why.
 */
namespace Hufu.Pages.Guild;

public enum GuildTechSkillState
{
    Normal,
    Upgrading,
    Locked,
    MaxLevel,
    NotOpen,
}
