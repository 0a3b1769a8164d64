using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>
/// The data with which the office page is opened: the offices of the player's rank, and the office that the player has applied for, if known.
/// </summary>
public sealed record ApplyOfficeInfo(RankTitleAck RankTitleInfo, CurrentTitleInfoAck? Ack);
