using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>What the page of offices is opened with: those of the player's rank, and the one he stands for, if that is known.</summary>
public sealed record ApplyOfficeInfo(RankTitleAck RankTitleInfo, CurrentTitleInfoAck? Ack);
