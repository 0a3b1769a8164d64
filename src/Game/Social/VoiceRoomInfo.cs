using NetMsg;

namespace Hufu.Game.Social;

/// <summary>The voice room that the server has last assigned to the player. The name is empty if there was none.</summary>
public readonly record struct VoiceRoomInfo(ChatType RoomType, string Name);
