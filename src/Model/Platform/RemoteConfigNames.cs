namespace Hufu.Game.Platform;

/// <summary>Keys of the remote configuration that have no member of their own.</summary>
public static class RemoteConfigNames
{
    public const string DISABLE_LOG = "DisableLog";
    public const string ENABLE_DETAIL_LOG = "LogDetail";
    public const string ENABLE_IOS_LOG = "EnableIOSLog";

    /// <summary>Where spoken messages are sent to and fetched from.</summary>
    public const string VOICE_URL = "VoiceUrl";

    /// <summary>Host and port of the voice rooms.</summary>
    public const string VOICE_ROOM_ADDRESS = "VoiceRoomAddress";

    /// <summary>The number of the message that asks how far a guild is ready for war; without it nobody asks.</summary>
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
