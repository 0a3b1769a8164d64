using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>
/// The data that the office page is opened with: the offices of the player's rank, and the office that the player has applied for. The latter is null
/// if unknown.
/// </summary>
public sealed record ApplyOfficeInfo(RankTitleAck RankTitleInfo, CurrentTitleInfoAck? Ack);
