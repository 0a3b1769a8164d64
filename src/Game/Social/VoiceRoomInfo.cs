using NetMsg;

namespace Hufu.Game.Social;

/// <summary>The voice room that the server has let the player into last; without a name there was none.</summary>
public readonly record struct VoiceRoomInfo(ChatType RoomType, string Name);
