namespace Hufu.Game.Platform;

/// <summary>Keys of the remote configuration that have no property in <see cref="RemoteConfig"/>.</summary>
public static class RemoteConfigNames
{
    public const string DISABLE_LOG = "DisableLog";
    public const string ENABLE_DETAIL_LOG = "LogDetail";
    public const string ENABLE_IOS_LOG = "EnableIOSLog";

    /// <summary>Address to which voice messages are uploaded and from which they are downloaded.</summary>
    public const string VOICE_URL = "VoiceUrl";

    /// <summary>Host and port of the server for voice rooms.</summary>
    public const string VOICE_ROOM_ADDRESS = "VoiceRoomAddress";

    /// <summary>Id of the message that requests the war points of the player's guild. Guilds need these points to declare wars.</summary>
    public const string GUILD_WAR_PREPARE = "GuildWarPrepareMessage";

    public const string OFFICIAL_SITE_URL = "OfficialSiteUrl";
    public const string COMMUNITY_URL = "CommunityUrl";

    public static class UpdaterUI
    {
        public const string HIDE_PROGRESS_BAR = "UpdaterUI.HideProgressBar";
        public const string HIDE_PROMPT = "UpdaterUI.HidePrompt";
        public const string USE_TEXT_ANIM = "UpdaterUI.UseTextAnim";
    }

    public static class Network
    {
        public const string LOG_LEVEL = "Network.LogLevel";
        public const string AUTO_UPLOAD = "Network.AutoUpload";
        public const string HEART_BEAT_TIMEOUT = "Network.HeartBeatTimeout";
        public const string HEART_BEAT_INTERVAL = "Network.HeartBeatInterval";
    }

    public static class Debug
    {
        public const string ALLOW_MOCK_USER = "Debug.AllowMockUser";
    }
}
