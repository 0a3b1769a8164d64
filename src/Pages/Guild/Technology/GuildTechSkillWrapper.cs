namespace Hufu.Pages.Guild;

/// <summary>A technology as the player has it.</summary>
/// <param name="CurLevel">0 when he hasn't learned it.</param>
/// <param name="RemainTime">Seconds until he has the next level.</param>
public sealed record GuildTechSkillWrapper(int ID, GuildTechSkillState State = GuildTechSkillState.Normal, int CurLevel = 0, float RemainTime = 0);
