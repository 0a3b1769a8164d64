using NetMsg;

namespace Hufu.Game.Social;

/// <summary>The last voice room that the server let the player into. The name is empty if there was none.</summary>
public readonly record struct VoiceRoomInfo(ChatType RoomType, string Name);
