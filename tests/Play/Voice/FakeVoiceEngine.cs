using Hufu.Game.Core;
using Hufu.Game.Voices;

namespace Hufu.Play.Tests.Voice;

/// <summary>
/// Replaces the real voice engine in tests. Most methods only record that they were called. The test itself raises the events, such as <see
/// cref="Uploaded"/>.
/// </summary>
internal sealed class FakeVoiceEngine : IVoiceEngine
{
    public List<string> Calls { get; } = [];

    /// <summary>
    /// Makes certain calls fail: those whose entry in <see cref="Calls"/> contains this text. For example, "upload" makes all uploads fail. No entry
    /// contains "-", so by default all calls succeed.
    /// </summary>
    public string Refused { get; set; } = "-";

    public Notice<VoiceCode> MessageKeyApplied { get; } = new();

    public Notice<VoiceCode, string, string> Uploaded { get; } = new();

    public Notice<VoiceCode, string, string> Downloaded { get; } = new();

    public Notice<VoiceCode, string> Played { get; } = new();

    public Notice<VoiceCode, string, string> SpeechRecognised { get; } = new();

    public Notice<VoiceCode, string, int> RoomJoined { get; } = new();

    public Notice<VoiceCode, string, int> RoomLeft { get; } = new();

    public Notice<VoiceCode, string, int> StatusChanged { get; } = new();

    public Notice<int[], int> MembersSpoke { get; } = new();

    /// <summary>Returns the recorded calls as a text, and clears the list.</summary>
    public string Told()
    {
        var told = string.Join(", ", Calls);
        Calls.Clear();
        return told;
    }

    public void SetAppInfo(string appId, string appKey, string openId)
    {
    }

    public int ApplyMessageKey(int timeout) => Note($"key {timeout}");

    public int SetMode(VoiceMode mode) => 0;

    public int StartRecording(string path) => Note("record");

    public int StopRecording() => Note("stop recording");

    public int UploadRecordedFile(string path, int timeout) => Note($"upload {timeout}");

    public int DownloadRecordedFile(string fileId, string path, int timeout) => Note($"download {fileId} {timeout}");

    public int PlayRecordedFile(string path) => Note($"play {Path.GetFileName(path)}");

    public int StopPlayFile() => 0;

    public int SpeechToText(string fileId, int language, int timeout) => Note($"text {fileId} {timeout}");

    public (int Bytes, float Seconds) GetFileParam(string path) => (1, 1.2f);

    public int JoinTeamRoom(string roomName, int timeout) => Note($"join team {roomName}");

    public int JoinNationalRoom(string roomName, VoiceRole role, int timeout) => Note($"join {roomName} as {role}");

    public int QuitRoom(string roomName, int timeout) => Note($"quit {roomName}");

    public void OpenMic() => Note("open mic");

    public void CloseMic() => Note("close mic");

    public void OpenSpeaker() => Note("open speaker");

    public void CloseSpeaker() => Note("close speaker");

    public void ForbidMemberVoice(int memberId, bool isForbidden, string roomName) => Note($"forbid {memberId} {isForbidden}");

    public void Pause() => Note("pause");

    public void Resume() => Note("resume");

    public void Poll()
    {
    }

    public void Dispose()
    {
    }

    private int Note(string call)
    {
        Calls.Add(call);
        return call.Contains(Refused) ? 1 : 0;
    }
}
