using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>The data that the office page is opened with.</summary>
/// <param name="RankTitleInfo">The offices of the player's rank.</param>
/// <param name="Ack">The office that the player has applied for; null if unknown.</param>
public sealed record ApplyOfficeInfo(RankTitleAck RankTitleInfo, CurrentTitleInfoAck? Ack);
