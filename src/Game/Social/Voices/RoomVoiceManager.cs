/*
 * Keeps the player in one voice room at a time, and sends, plays and converts voice messages with
 * the same engine. InitVoiceEngine must come first: it creates the engine, whose notices reach the
 * Take methods when OnUpdate polls it. To change the room or the role, a join method notes the
 * target in nextTeam, nextRoom or isSwitchRole and leaves the room. TakeQuit then joins the
 * target, and TakeJoin sets up the speaker and microphone. RoomName tells whether a room must be
 * left first, and bIsInRealTime whether live speech resumes after a message.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Social;

namespace Hufu.Game.Voices;

/// <summary>
/// Manages voice rooms of teams and countries, and voice messages within them. Only test pages use this class; the game itself uses <see
/// cref="VoiceManager"/>.
/// </summary>
public sealed class RoomVoiceManager : GoSingleton2<RoomVoiceManager>
{
    /// <summary>
    /// The timeouts are in milliseconds, unlike SecondsBeforePlay.
    /// </summary>
    private const int KeyTimeout = 15_000;
    private const int RoomTimeout = 10_000;
    private const int UploadTimeout = 20_000;
    private const int DownloadTimeout = 10_000;
    private const int SpeechTimeout = 6_000;
    private const double SecondsBeforePlay = 0.1;

    private readonly SpeechTexts speechTexts = new();
    /// <summary>
    /// Conversions in the order of the requests. The first one is in progress. The same message can
    /// be in the queue more than once.
    /// </summary>
    private readonly Queue<(string FileId, Action<string> Callback)> speechRequests = new();
    private IVoiceEngine? engine;
    /// <summary>
    /// The role last asked for. It is stored because the new room is joined only after the current
    /// one has been left.
    /// </summary>
    private VoiceRole role;

    /// <summary>Name of the team's voice room that the player joins after leaving the current room.</summary>
    private string? nextTeam;

    /// <summary>The country's voice room to join after leaving the current room.</summary>
    private string? nextRoom;
    /// <summary>
    /// True from the request to change the role until the same room has been joined again.
    /// </summary>
    private bool isSwitchRole;

    /// <summary>
    /// Called once when the player has joined a room. Set it again before joining another room. The arguments are the result, the name of the room
    /// and the player's member number.
    /// </summary>
    public Action<VoiceCode, string, int>? OnJoinRoomComplete { get; set; }

    /// <summary>
    /// Called when the player has left a room and no other room is waiting to be joined. It stays
    /// set, unlike OnJoinRoomComplete.
    /// </summary>
    public Action<VoiceCode, string, int>? OnQuitRoomComplete { get; set; }

    /// <summary>
    /// Called the next time somebody in the room speaks, then removed. Receives the member numbers of the speakers (not their player ids) and their
    /// count.
    /// </summary>
    public Action<int[], int>? OnMemberVoice { get; set; }

    /// <summary>
    /// Called once when the key is granted, then removed. A refusal isn't reported here, because
    /// TakeMessageKey requests the key again.
    /// </summary>
    public Action<VoiceCode>? OnApplyMessageKeyComplete { get; set; }

    /// <summary>
    /// Called after each successful upload with the result, the path and the file id. A failure is
    /// only logged.
    /// </summary>
    public Action<VoiceCode, string, string>? OnUploadReccordFileComplete { get; set; }

    /// <summary>
    /// Called when the next message has been downloaded. Must be set again for each message, because it is removed when a download ends.
    /// </summary>
    public Action<VoiceCode, string, string>? OnDownloadRecordFileComplete { get; set; }

    /// <summary>
    /// Called each time TakePlayed runs, and stays set until it is replaced. PlayFileID replaces it
    /// if it is given an onPlayFinish.
    /// </summary>
    public Action<VoiceCode, string>? OnPlayRecordFilComplete { get; set; }

    /// <summary>
    /// Called after every successful join, even if the role hasn't changed. It stays set.
    /// </summary>
    public Action? OnSwitchRoleComplete { get; set; }

    /// <summary>
    /// Called when a national room has been joined after leaving a different room, but not after a
    /// mere change of role.
    /// </summary>
    public Action? OnSwitchNationRoomComplete { get; set; }

    /// <summary>Empty if the player isn't in a room.</summary>
    public string RoomName { get; private set; } = "";

    /// <summary>
    /// Meaningful only while RoomName isn't empty, because leaving a room doesn't reset it.
    /// </summary>
    public int MemberId { get; private set; }

    /// <summary>Id of the last message that was uploaded.</summary>
    public string FileId { get; private set; } = "";

    public bool HasApplyMessageKey { get; private set; }

    /// <summary>Whether the player has asked to join a room and hasn't left it since.</summary>
    public bool bIsInRealTime { get; private set; }

    public bool bIsPlayingVoice { get; private set; }

    /// <summary>
    /// The state last requested through OpenMic, not a report from the engine.
    /// </summary>
    public bool IsMicOpen { get; private set; }

    public void InitVoiceEngine()
    {
        if (engine != null)
            return;
        try
        {
            engine = VoiceEngine.Source();
        }
        catch (Exception fault)
        {
            Log.Warning($"There are no voice rooms: {fault.Message}");
            return;
        }

        var config = BuildConfig.Instance;
        engine.SetAppInfo(config.VoiceRoomAppId, config.VoiceRoomAppKey, DateTimeOffset.UtcNow.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture));
        engine.MessageKeyApplied.Add(TakeMessageKey);
        engine.RoomJoined.Add(TakeJoin);
        engine.RoomLeft.Add(TakeQuit);
        engine.MembersSpoke.Add(TakeMemberVoice);
        engine.StatusChanged.Add(TakeStatus);
        engine.Uploaded.Add(TakeUpload);
        engine.Downloaded.Add(TakeDownload);
        engine.Played.Add(TakePlayed);
        engine.SpeechRecognised.Add(TakeSpeech);
        VoiceFiles.Clear();
        Log.Info("The voice rooms are open");
    }

    /// <summary>
    /// Does nothing once a key has been granted. TakeMessageKey calls this again after a refusal.
    /// </summary>
    public void InitMessageEngine()
    {
        if (HasApplyMessageKey || engine == null)
            return;
        engine.ApplyMessageKey(KeyTimeout);
        Log.Info("Apply key");
    }

    public void SetMode(VoiceMode mode) => engine?.SetMode(mode);

    public void OpenSpeaker(bool enable)
    {
        engine?.SetMode(VoiceMode.RealTime);
        if (enable)
            engine?.OpenSpeaker();
        else
            engine?.CloseSpeaker();
    }

    public void OpenMic(bool enable)
    {
        if (engine == null)
            return;
        engine.SetMode(VoiceMode.RealTime);
        IsMicOpen = enable;
        if (enable)
            engine.OpenMic();
        else
            engine.CloseMic();
    }

    public void ForbidMember(int memberId, bool enable) => engine?.ForbidMemberVoice(memberId, enable, "");

    public void JoinTeamRoom(string roomName)
    {
        if (engine == null)
            return;
        if (!bIsInRealTime)
            engine.SetMode(VoiceMode.RealTime);
        // Without a current room, join at once. Otherwise leave first, and TakeQuit will join the
        // new room.
        if (RoomName.Length == 0)
            engine.JoinTeamRoom(roomName, RoomTimeout);
        else
            SwitchTeamChanel(roomName);
        // Set this last, because QuitRoom may just have set it to false.
        bIsInRealTime = true;
    }

    public void SwitchTeamChanel(string roomName)
    {
        if (roomName.Length == 0)
        {
            Log.Error("队伍房间号有误，无法切换");
            return;
        }

        nextTeam = roomName;
        QuitRoom();
    }

    public void JoinNationalRoom(string roomName, VoiceRole role)
    {
        if (engine == null)
            return;
        if (!bIsInRealTime)
            engine.SetMode(VoiceMode.RealTime);
        this.role = role;
        bIsInRealTime = true;
        if (RoomName.Length == 0)
        {
            engine.JoinNationalRoom(roomName, role, RoomTimeout);
            return;
        }

        Log.Info("切换频道或者麦序");
        if (roomName.Length == 0)
        {
            Log.Warning("频道名错误，无法切换！");
            return;
        }

        // In room A, a request for A sets isSwitchRole, and TakeQuit joins A again with the new
        // role. A request for B sets nextRoom to B instead.
        isSwitchRole = roomName == RoomName;
        nextRoom = isSwitchRole ? null : roomName;
        QuitRoom();
    }

    /// <summary>
    /// The current room name makes JoinNationalRoom treat this as a change of role.
    /// </summary>
    public void SwitchRoleInNatoinalChanel(VoiceRole role) => JoinNationalRoom(RoomName, role);

    /// <summary>
    /// Asks the engine to leave the room. RoomName keeps its value until TakeQuit learns that the
    /// player has left.
    /// </summary>
    public void QuitRoom()
    {
        if (engine == null || RoomName.Length == 0)
            return;
        engine.SetMode(VoiceMode.RealTime);
        engine.QuitRoom(RoomName, RoomTimeout);
        bIsInRealTime = false;
    }

    public void StartRecording() => engine?.StartRecording(VoiceFiles.RecordPath);

    public void StopRecording() => engine?.StopRecording();

    /// <summary>Uploads the last recording. Returns 0 if the upload has started.</summary>
    public int UploadFile() => engine?.UploadRecordedFile(VoiceFiles.RecordPath, UploadTimeout) ?? -1;

    /// <summary>
    /// Rounds up, so 2.1 seconds give 3. Without an engine the result is 0.
    /// </summary>
    public int GetRecordDuration() => (int)Math.Ceiling(engine?.GetFileParam(VoiceFiles.RecordPath).Seconds ?? 0);

    /// <summary>Plays a message, and downloads it first if necessary.</summary>
    public IEnumerator<Wait> PlayFileID(string fileId, Action? onStartPlay = null, Action? onPlayFinish = null)
    {
        // This is an iterator, so nothing here runs until the caller first advances it.
        if (engine == null)
            yield break;
        // This turns off live speaking in the room. When the message ends, TakePlayed turns it on
        // again through OpenMic if the player is in a room.
        engine.SetMode(VoiceMode.Translation);
        StopPlayFile();
        if (onPlayFinish != null)
            OnPlayRecordFilComplete = (_, _) => onPlayFinish();
        // An id without a path counts as finished at once, and onStartPlay isn't called.
        if (VoiceFiles.PathOf(fileId) is not { } path)
        {
            onPlayFinish?.Invoke();
            yield break;
        }

        if (File.Exists(path))
        {
            bIsPlayingVoice = true;
            yield return Wait.Seconds(SecondsBeforePlay);
            // The engine sends no notice for a refused file, so end the playback here.
            if (engine.PlayRecordedFile(path) != 0)
                TakePlayed(VoiceCode.PlayError, "");
            onStartPlay?.Invoke();
            yield break;
        }

        // The iterator ends once the download has started. Playback begins in this callback, which
        // TakeDownload calls only if the download succeeds.
        OnDownloadRecordFileComplete = (_, file, _) =>
        {
            engine.PlayRecordedFile(file);
            onStartPlay?.Invoke();
            bIsPlayingVoice = true;
        };
        engine.DownloadRecordedFile(fileId, path, DownloadTimeout);
    }

    public void StopPlayFile()
    {
        bIsPlayingVoice = false;
        engine?.StopPlayFile();
    }

    /// <summary>Converts a voice message to text. The callback isn't called if this fails.</summary>
    public void SpeechToText(string fileId, Action<string> callback)
    {
        if (engine == null)
            return;
        if (speechTexts.TryGet(fileId, out var text))
        {
            callback(text);
            return;
        }

        speechRequests.Enqueue((fileId, callback));
        // A single entry means that nothing else was in progress. Otherwise TakeSpeech starts this
        // request after the earlier ones.
        if (speechRequests.Count == 1)
            AskForText();
    }

    protected override void _init() => GameApp.OnApplicationPause += Pause;

    protected override void _release()
    {
        GameApp.OnApplicationPause -= Pause;
        // QuitRoom and Dispose need the engine, so it is set to null last. TakeQuit won't run for
        // this, because the engine is no longer polled.
        QuitRoom();
        engine?.Dispose();
        engine = null;
    }

    protected override void OnUpdate() => engine?.Poll();

    /// <summary>
    /// Opens the microphone only if a ChatManager exists and has IsEnableNationMic set. Otherwise
    /// closes it.
    /// </summary>
    private static void ApplyMicrophone(RoomVoiceManager room) => room.OpenMic(ChatManager.Existing is { IsEnableNationMic: true });

    private void Pause(bool isPaused)
    {
        if (isPaused)
            engine?.Pause();
        else
            engine?.Resume();
    }

    private void TakeMessageKey(VoiceCode code)
    {
        if (code != VoiceCode.MessageKeyDone)
        {
            Log.Info($"Apply key error{code}");
            // There is no limit to the attempts. VoiceEngine reports a failed request only after
            // its timeout, so a request with 15_000 isn't repeated from here within 15 seconds.
            InitMessageEngine();
            return;
        }

        Log.Info("Apply key succ");
        HasApplyMessageKey = true;
        var told = OnApplyMessageKeyComplete;
        OnApplyMessageKeyComplete = null;
        told?.Invoke(code);
    }

    private void TakeJoin(VoiceCode code, string room, int member)
    {
        if (code != VoiceCode.JoinDone)
            return;
        RoomName = room;
        MemberId = member;
        Log.Info($"OnJoinRoomComplete ret={code} roomName:{room} memberID:{member}");
        var told = OnJoinRoomComplete;
        // Clear the property before the call, so that the callback can set a new one for the next
        // room.
        OnJoinRoomComplete = null;
        told?.Invoke(code, room, member);
        OnSwitchRoleComplete?.Invoke();
        OpenSpeaker(true);
        ApplyMicrophone(this);
        isSwitchRole = false;
        // TakeQuit leaves nextRoom set, so that this method can tell a change of room from other
        // joins.
        if (nextRoom == null)
            return;
        nextRoom = null;
        OnSwitchNationRoomComplete?.Invoke();
    }

    private void TakeQuit(VoiceCode code, string room, int member)
    {
        if (code != VoiceCode.QuitDone)
            return;
        Log.Info($"OnQuitRoomComplete ret={code} roomName:{room} memberID:{member}");
        RoomName = "";
        // A waiting team room comes first, then a change of role, then another national room. If
        // nothing is waiting, the player has left for good and OnQuitRoomComplete is called.
        if (nextTeam is { } team)
        {
            nextTeam = null;
            engine!.JoinTeamRoom(team, RoomTimeout);
        }
        else if (isSwitchRole)
        {
            engine!.JoinNationalRoom(room, role, RoomTimeout);
        }
        else if (nextRoom != null)
        {
            engine!.JoinNationalRoom(nextRoom, role, RoomTimeout);
        }
        else
        {
            OnQuitRoomComplete?.Invoke(code, room, member);
            return;
        }

        bIsInRealTime = true;
    }

    /// <summary>
    /// Called when the state of the voice room changes without a request from the player, for example when the connection to the room is lost.
    /// </summary>
    private void TakeStatus(VoiceCode code, string room, int member)
    {
        Log.Info($"OnStatusUpdate ret={code} roomName:{room} memberID:{member}");
        if (code == VoiceCode.RoomLost)
        {
            // With an empty name, the next join goes straight to the engine instead of trying to
            // leave the lost room first.
            RoomName = "";
            bIsInRealTime = false;
        }
    }

    private void TakeMemberVoice(int[] members, int count)
    {
        var told = OnMemberVoice;
        OnMemberVoice = null;
        told?.Invoke(members, count);
    }

    private void TakeUpload(VoiceCode code, string path, string fileId)
    {
        if (code == VoiceCode.UploadDone)
        {
            FileId = fileId;
            OnUploadReccordFileComplete?.Invoke(code, path, fileId);
            Log.Info($"OnUploadReccordFileComplete succ, filepath:{path} {fileId.Length} {fileId}");
        }
        else
        {
            Log.Error($"OnUploadReccordFileComplete error {code}");
        }

        // Whether the upload succeeded or not, live speech resumes if the player is in a room.
        if (bIsInRealTime)
            engine!.SetMode(VoiceMode.RealTime);
    }

    private void TakeDownload(VoiceCode code, string path, string fileId)
    {
        // The callback is removed even if the download has failed, but it is called only after a
        // success.
        var told = OnDownloadRecordFileComplete;
        OnDownloadRecordFileComplete = null;
        if (code != VoiceCode.DownloadDone)
        {
            Log.Error("OnDownloadRecordFileComplete error");
            return;
        }

        Log.Info($"OnDownloadRecordFileComplete {path} {fileId} {bIsPlayingVoice}");
        told?.Invoke(code, path, fileId);
    }

    private void TakePlayed(VoiceCode code, string path)
    {
        Log.Info($"OnPlayRecordFilComplete : {code} {path}");
        OnPlayRecordFilComplete?.Invoke(code, path);
        bIsPlayingVoice = false;
        if (bIsInRealTime)
            ApplyMicrophone(this);
    }

    private void AskForText()
    {
        if (engine!.SpeechToText(speechRequests.Peek().FileId, 0, SpeechTimeout) != 0)
            TakeSpeech(VoiceCode.SpeechToTextRefused, "", "");
    }

    /// <summary>
    /// Ends the first request in the queue and starts the next one. The id comes from the queue,
    /// because AskForText passes an empty fileId after a refusal. If the engine refuses each
    /// request, the two methods call each other until the queue is empty.
    /// </summary>
    private void TakeSpeech(VoiceCode code, string fileId, string text)
    {
        if (!speechRequests.TryDequeue(out var request))
            return;
        if (code == VoiceCode.SpeechToTextDone)
        {
            speechTexts.Add(request.FileId, text);
            request.Callback(text);
        }

        if (speechRequests.Count > 0)
            AskForText();
    }
}
