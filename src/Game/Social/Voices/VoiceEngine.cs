/*
 * Sends voice messages as web requests, carries live speech through a VoiceTalk, and records and
 * plays sounds. The request methods only start work and return 0 if it has begun or 1 if it is
 * refused. Poll checks the work and raises the notices, so it must be called regularly. SetAppInfo
 * must come before a request for a key or a room, because Proof is computed from its values.
 * Uploads and downloads carry messageKey, and IsOver renews it when the service refuses it. The
 * engine holds one room and one sound at a time.
 */
using System.Security.Cryptography;
using System.Text;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Voices;

/// <summary>The game's own voice engine. It can't convert speech to text.</summary>
public sealed class VoiceEngine : IVoiceEngine
{
    /// <summary>
    /// Callers compare results with 0, so Begun must stay 0.
    /// </summary>
    private const int Begun = 0;
    private const int Refused = 1;

    /// <summary>
    /// Poll looks only at the first upload, so results come in the order of the calls.
    /// MessageVoiceManager needs this order to find the right callback.
    /// </summary>
    private readonly Queue<(KeyedRequest Request, string Path)> uploads = new();
    /// <summary>
    /// Downloads can finish in any order, so each one carries its file id.
    /// </summary>
    private readonly List<(KeyedRequest Request, string Path, string FileId)> downloads = [];
    private readonly VoiceRecorder recorder = new();
    private string appId = "";
    private string appKey = "";
    private string openId = "";
    private string messageKey = "";
    private WebRequest? keyRequest;
    private double keyRequestEnds;
    private VoiceTalk? talk;
    private Voice? playing;
    /// <summary>
    /// Path of a sound that has ended but that Poll hasn't reported yet.
    /// </summary>
    private string? played;

    private VoiceEngine()
    {
    }

    /// <summary>Returns a new voice engine. Throws an exception if there is no voice service. Tests can replace this function.</summary>
    public static Func<IVoiceEngine> Source { get; set; } = Create;

    public Notice<VoiceCode> MessageKeyApplied { get; } = new();

    public Notice<VoiceCode, string, string> Uploaded { get; } = new();

    public Notice<VoiceCode, string, string> Downloaded { get; } = new();

    public Notice<VoiceCode, string> Played { get; } = new();

    public Notice<VoiceCode, string, string> SpeechRecognised { get; } = new();

    public Notice<VoiceCode, string, int> RoomJoined { get; } = new();

    public Notice<VoiceCode, string, int> RoomLeft { get; } = new();

    public Notice<VoiceCode, string, int> StatusChanged { get; } = new();

    public Notice<int[], int> MembersSpoke { get; } = new();

    private static string? Address => RemoteConfig.Instance.GetString(RemoteConfigNames.VOICE_URL);

    /// <summary>
    /// HMAC-SHA256 of appId followed by openId, with appKey as the key. For appId 12 and openId 34,
    /// the signed text is 1234. The result has 64 lowercase hex digits.
    /// </summary>
    private string Proof => Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(appKey), Encoding.UTF8.GetBytes(appId + openId)));

    public void SetAppInfo(string appId, string appKey, string openId)
    {
        this.appId = appId;
        this.appKey = appKey;
        this.openId = openId;
    }

    public int ApplyMessageKey(int timeout)
    {
        keyRequest = WebRequest.Get(Address + "/key");
        keyRequest.TimeoutSeconds = timeout / 1000.0;
        keyRequest.Headers["Voice-User"] = openId;
        keyRequest.Headers["Voice-Proof"] = Proof;
        keyRequest.Send();
        keyRequestEnds = Time.RealNow + keyRequest.TimeoutSeconds;
        return Begun;
    }

    /// <summary>
    /// Live speaking is on only in RealTime mode. Without a room the mode isn't stored, so
    /// RoomVoiceManager sets it again after joining, through OpenSpeaker.
    /// </summary>
    public int SetMode(VoiceMode mode)
    {
        talk?.IsSpeaking = mode == VoiceMode.RealTime;
        return Begun;
    }

    public int StartRecording(string path) => recorder.Start(path) ? Begun : Refused;

    public int StopRecording() => recorder.Stop() ? Begun : Refused;

    public int UploadRecordedFile(string path, int timeout)
    {
        // Read the file now, so that the next recording can overwrite it without changing this
        // upload.
        if (KeptFile.Read(path, static file => file) is not { } recording)
            return Refused;
        uploads.Enqueue((new KeyedRequest(() => WebRequest.Post(Address!, new WebForm().Add("file", recording, Path.GetFileName(path))), timeout, messageKey), path));
        return Begun;
    }

    public int DownloadRecordedFile(string fileId, string path, int timeout)
    {
        // Escaping keeps the id within one path segment: a/b becomes a%2Fb.
        downloads.Add((new KeyedRequest(() => WebRequest.Get($"{Address}/{Uri.EscapeDataString(fileId)}"), timeout, messageKey), path, fileId));
        return Begun;
    }

    public int PlayRecordedFile(string path)
    {
        StopPlayFile();
        if (KeptFile.Read(path, ReadSound) is not { } sound)
            return Refused;
        var voice = playing = Audio.Play(sound);
        // If this sound has been stopped or replaced by the time it finishes, voice differs from
        // playing, and played keeps its value.
        voice.Finished += () => played = voice == playing ? path : played;
        return Begun;
    }

    public int StopPlayFile()
    {
        playing?.Stop();
        playing = null;
        // Cleared last, so that nothing is reported even if Stop raises Finished.
        played = null;
        return Begun;
    }

    /// <summary>
    /// The refusal is the whole answer. This engine never raises SpeechRecognised.
    /// </summary>
    public int SpeechToText(string fileId, int language, int timeout) => Refused;

    /// <summary>
    /// Returns 0 bytes and 0 seconds if the file can't be read or isn't a sound.
    /// </summary>
    public (int Bytes, float Seconds) GetFileParam(string path) =>
        KeptFile.Read(path, static file => file) is { } file && ReadSound(file) is { } sound ? (file.Length, (float)sound.Length) : default;

    /// <summary>
    /// The prefix keeps rooms of the same name apart: 5 becomes "team 5" here and "nation 5" for a
    /// country.
    /// </summary>
    public int JoinTeamRoom(string roomName, int timeout) => Join($"team {roomName}", roomName, maySpeak: true, timeout);

    public int JoinNationalRoom(string roomName, VoiceRole role, int timeout) => Join($"nation {roomName}", roomName, role == VoiceRole.Anchor, timeout);

    public int QuitRoom(string roomName, int timeout)
    {
        if (talk is not { IsJoined: true })
            return Refused;
        // This only marks the room. PollRoom raises RoomLeft once the talk is over.
        talk.IsLeft = true;
        return Begun;
    }

    public void OpenMic() => talk?.OpenMic();

    public void CloseMic() => talk?.CloseMic();

    public void OpenSpeaker() => talk?.IsListening = true;

    public void CloseSpeaker() => talk?.IsListening = false;

    public void ForbidMemberVoice(int memberId, bool isForbidden, string roomName) => talk?.Forbid(memberId, isForbidden);

    public void Pause() => talk?.IsPaused = true;

    public void Resume() => talk?.IsPaused = false;

    public void Dispose()
    {
        talk?.Dispose();
        talk = null;
        StopPlayFile();
        recorder.Stop();
    }

    public void Poll()
    {
        PollRoom();
        recorder.Listen();
        PollMessageKey();
        while (uploads.TryPeek(out var upload) && IsOver(upload.Request))
        {
            uploads.Dequeue();
            if (upload.Request.Answer.Succeeded)
                Uploaded.Raise(VoiceCode.UploadDone, upload.Path, upload.Request.Answer.Text);
            else
                Uploaded.Raise(VoiceCode.UploadError, upload.Path, "");
        }

        // The index allows handlers to add downloads during the loop. If A and B are waiting and A
        // is removed at 0, i becomes -1 and the loop continues with B at 0.
        for (var i = 0; i < downloads.Count; i++)
        {
            if (!IsOver(downloads[i].Request))
                continue;
            var download = downloads[i];
            var answer = download.Request.Answer;
            downloads.RemoveAt(i--);
            // Write the file before the notice, because the handlers play it from this path.
            if (answer.Succeeded)
                KeptFile.Write(download.Path, answer.Bytes);
            Downloaded.Raise(answer.Succeeded ? VoiceCode.DownloadDone : VoiceCode.DownloadError, download.Path, download.FileId);
        }

        if (played is not { } path)
            return;
        // Clear both fields before the notice, because a handler may start the next sound.
        playing = null;
        played = null;
        Played.Raise(VoiceCode.PlayDone, path);
    }

    private int Join(string fullName, string roomName, bool maySpeak, int timeout)
    {
        if (RemoteConfig.Instance.GetString(RemoteConfigNames.VOICE_ROOM_ADDRESS) is not { } address)
            return Refused;
        // This closes the previous room without a RoomLeft notice.
        talk?.Dispose();
        talk = new VoiceTalk(new VoiceLine(address, fullName, $"{openId}\n{Proof}"), roomName, maySpeak, Time.RealNow + timeout / 1000.0);
        return Begun;
    }

    private void PollRoom()
    {
        if (talk is not { } room)
            return;
        // room.Poll can change IsJoined. Comparing the two values raises RoomJoined only at the
        // moment of joining.
        var wasJoined = room.IsJoined;
        var speakers = room.Poll();
        if (speakers.Length > 0)
            MembersSpoke.Raise(speakers, speakers.Length);
        if (!wasJoined && room.IsJoined)
            RoomJoined.Raise(VoiceCode.JoinDone, room.Name, room.MemberId);
        if (!room.IsOver)
            return;
        // Clear talk before the notices. A handler of RoomLeft may join the next room at once, and
        // the new talk must not be overwritten.
        talk = null;
        room.Dispose();
        // The three cases are a room left on request, a room lost after joining, and a room that
        // was never joined.
        if (room.IsLeft)
            RoomLeft.Raise(VoiceCode.QuitDone, room.Name, room.MemberId);
        else if (room.IsJoined)
            StatusChanged.Raise(VoiceCode.RoomLost, room.Name, room.MemberId);
        else
            RoomJoined.Raise(VoiceCode.JoinError, room.Name, 0);
    }

    private static VoiceEngine Create() =>
        Address == null ? throw new InvalidOperationException("The servers have no voice service.") : new VoiceEngine();

    /// <summary>Returns null if the file isn't a sound. Voice messages come from other players, so the file can contain anything.</summary>
    private static Sound? ReadSound(byte[] file)
    {
        try
        {
            return file.AsSpan().StartsWith("RIFF"u8) ? Sound.Read(file) : null;
        }
        catch (Exception fault)
        {
            Log.Warning($"This is no voice message: {fault.Message}");
            return null;
        }
    }

    private void PollMessageKey()
    {
        if (keyRequest is not { IsDone: true } request)
            return;

        // Report a failed request only after its timeout. Callers send a new request as soon as they hear of a failure. Without the delay, they would
        // send too many requests.
        if (!request.Succeeded && Time.RealNow < keyRequestEnds)
            return;
        // Clear the request before the notice, because a handler may call ApplyMessageKey at once
        // and store a new one.
        keyRequest = null;
        messageKey = request.Succeeded ? request.Text : "";
        MessageKeyApplied.Raise(request.Succeeded ? VoiceCode.MessageKeyDone : VoiceCode.MessageKeyError);
    }

    /// <summary>
    /// Returns whether a request to the voice service is finished. Each request contains a key. If the service refuses the key, this method gets a
    /// new key and sends the request once more. Until the reply arrives, the method returns false.
    /// </summary>
    private bool IsOver(KeyedRequest request)
    {
        if (!request.NeedsKey)
            return request.Answer.IsDone;
        // If the refused key is still the current one, get a new key; if not, repeat the request
        // with the current key. For example, K1 is refused while messageKey is K1, so a key is
        // requested. Once K2 has arrived, the keys differ and the request is sent with K2.
        if (keyRequest == null && request.Key == messageKey)
            ApplyMessageKey(request.Timeout);
        else if (keyRequest == null)
            request.Repeat(messageKey);
        return false;
    }
}
