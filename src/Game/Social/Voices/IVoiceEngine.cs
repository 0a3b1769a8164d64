using Hufu.Game.Core;

namespace Hufu.Game.Voices;

/// <summary>
/// Records, uploads, downloads and plays voice messages, and transmits the voices in voice rooms. Methods return 0 if they have started the action.
/// When the action has ended, a later <see cref="Poll"/> raises an event with the result. Timeouts are in milliseconds.
/// </summary>
public interface IVoiceEngine : IDisposable
{
    Notice<VoiceCode> MessageKeyApplied { get; }

    /// <summary>Raised when an upload has ended. Passes the path of the recording, and the id with which others can download it.</summary>
    Notice<VoiceCode, string, string> Uploaded { get; }

    /// <summary>Raised when a download has ended. Passes the path of the downloaded message, and its id.</summary>
    Notice<VoiceCode, string, string> Downloaded { get; }

    /// <summary>Raised when a file was played to its end, but not if the playback was stopped. Passes the file's path.</summary>
    Notice<VoiceCode, string> Played { get; }

    /// <summary>
    /// Raised when the conversion of a voice message to text has ended, even if it failed. Passes the result, the message's id and the text.
    /// </summary>
    Notice<VoiceCode, string, string> SpeechRecognised { get; }

    /// <summary>
    /// Raised when the player has joined a room or couldn't join it. Passes the name of the room, and the player's member number in it.
    /// </summary>
    Notice<VoiceCode, string, int> RoomJoined { get; }

    Notice<VoiceCode, string, int> RoomLeft { get; }

    /// <summary>Raised when the state of the room changes without a request, for example when the connection is lost.</summary>
    Notice<VoiceCode, string, int> StatusChanged { get; }

    /// <summary>Raised while members of the room speak. Passes an array with the speakers' member numbers, and the length of this array.</summary>
    Notice<int[], int> MembersSpoke { get; }

    /// <summary>Sets the id and key of the app, and the id of the player.</summary>
    void SetAppInfo(string appId, string appKey, string openId);

    /// <summary>Requests the key that the service demands for uploads and downloads.</summary>
    int ApplyMessageKey(int timeout);

    int SetMode(VoiceMode mode);

    int StartRecording(string path);

    /// <summary>Stops the recording. The file is complete when this method returns.</summary>
    int StopRecording();

    int UploadRecordedFile(string path, int timeout);

    int DownloadRecordedFile(string fileId, string path, int timeout);

    int PlayRecordedFile(string path);

    int StopPlayFile();

    /// <summary>Converts a voice message to text.</summary>
    int SpeechToText(string fileId, int language, int timeout);

    /// <summary>Returns the size and duration of a recording, or zeros if it can't be read.</summary>
    (int Bytes, float Seconds) GetFileParam(string path);

    int JoinTeamRoom(string roomName, int timeout);

    int JoinNationalRoom(string roomName, VoiceRole role, int timeout);

    int QuitRoom(string roomName, int timeout);

    /// <summary>
    /// Turns on the microphone for the voice room. The player's voice is only sent to the room while the mode is <see cref="VoiceMode.RealTime"/>.
    /// The other modes are for voice messages, which the room must not hear.
    /// </summary>
    void OpenMic();

    void CloseMic();

    void OpenSpeaker();

    void CloseSpeaker();

    /// <summary>Mutes a member of the room for this player, or unmutes them.</summary>
    void ForbidMemberVoice(int memberId, bool isForbidden, string roomName);

    /// <summary>Stops sending and playing voices until <see cref="Resume"/> is called.</summary>
    void Pause();

    void Resume();

    void Poll();
}
