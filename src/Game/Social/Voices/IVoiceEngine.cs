using Hufu.Game.Core;

namespace Hufu.Game.Voices;

/// <summary>
/// Records, sends, fetches and plays spoken messages, and carries voices between those in a room. A call answers 0 when it has begun what it is asked for; how that ended is told
/// in a later <see cref="Poll"/>. Time-outs are milliseconds.
/// </summary>
public interface IVoiceEngine : IDisposable
{
    Notice<VoiceCode> MessageKeyApplied { get; }

    /// <summary>The recording's path, and the id under which others find it.</summary>
    Notice<VoiceCode, string, string> Uploaded { get; }

    /// <summary>Where the message lies now, and its id.</summary>
    Notice<VoiceCode, string, string> Downloaded { get; }

    /// <summary>The file that was played to its end. One that was stopped ends without a word.</summary>
    Notice<VoiceCode, string> Played { get; }

    /// <summary>The id of the message and what is said in it.</summary>
    Notice<VoiceCode, string, string> SpeechRecognised { get; }

    /// <summary>The room, and the own member number in it.</summary>
    Notice<VoiceCode, string, int> RoomJoined { get; }

    Notice<VoiceCode, string, int> RoomLeft { get; }

    /// <summary>Something has happened to the room by itself.</summary>
    Notice<VoiceCode, string, int> StatusChanged { get; }

    /// <summary>The members who speak, and how many they are.</summary>
    Notice<int[], int> MembersSpoke { get; }

    /// <summary>Says which game this is, and who plays it.</summary>
    void SetAppInfo(string appId, string appKey, string openId);

    /// <summary>Asks for the right to send and fetch messages.</summary>
    int ApplyMessageKey(int timeout);

    int SetMode(VoiceMode mode);

    int StartRecording(string path);

    /// <summary>When it returns, the recording is complete.</summary>
    int StopRecording();

    int UploadRecordedFile(string path, int timeout);

    int DownloadRecordedFile(string fileId, string path, int timeout);

    int PlayRecordedFile(string path);

    int StopPlayFile();

    /// <summary>Writes down what is said in a message.</summary>
    int SpeechToText(string fileId, int language, int timeout);

    /// <summary>Length of a recording; none when it can't be read.</summary>
    (int Bytes, float Seconds) GetFileParam(string path);

    int JoinTeamRoom(string roomName, int timeout);

    int JoinNationalRoom(string roomName, VoiceRole role, int timeout);

    int QuitRoom(string roomName, int timeout);

    /// <summary>The room hears the player only in <see cref="VoiceMode.RealTime"/>.</summary>
    void OpenMic();

    void CloseMic();

    void OpenSpeaker();

    void CloseSpeaker();

    /// <summary>A forbidden member is not heard here any more.</summary>
    void ForbidMemberVoice(int memberId, bool isForbidden, string roomName);

    /// <summary>Nothing is said or heard until <see cref="Resume"/>.</summary>
    void Pause();

    void Resume();

    void Poll();
}
