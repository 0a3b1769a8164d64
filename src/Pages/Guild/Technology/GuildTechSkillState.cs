namespace Hufu.Pages.Guild;

/// <summary>How far a technology is.</summary>
public enum GuildTechSkillState
{
    Normal,
    Upgrading,
    Locked,
    MaxLevel,
    NotOpen,
}
