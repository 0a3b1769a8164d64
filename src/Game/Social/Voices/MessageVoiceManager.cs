/*
 * Records, uploads, downloads and plays voice messages through one voice engine, and asks it for
 * their text. Init creates the engine and subscribes to its notices. A call only starts a request;
 * the engine reports the outcome during a later Poll, which OnUpdate runs. If the engine refuses a
 * request at once, the code reports the end of it itself, because no notice will follow. Callbacks
 * wait in uploads, downloads, listeners and speechRequests until the outcome is known.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Voices;

/// <summary>Provides voice messages, but no voice rooms. Does nothing until <see cref="Init"/> has found the voice service.</summary>
public sealed class MessageVoiceManager : VoiceManager
{
    /// <summary>
    /// The timeouts are in milliseconds. VoiceEngine divides this one by 1000 and gets 15 seconds.
    /// </summary>
    private const int KeyTimeout = 15_000;
    private const int UploadTimeout = 20_000;
    private const int DownloadTimeout = 10_000;
    private const int SpeechTimeout = 6_000;

    /// <summary>
    /// Uploads in the order they started. A notice names no callback, so OnUpload takes the oldest
    /// entry. An entry may therefore be added only if the engine has accepted the upload.
    /// </summary>
    private readonly Queue<(MessageSent? Callback, int Seconds)> uploads = new();
    private readonly List<(string FileId, Action<string>? Callback)> downloads = [];
    private readonly List<Action<string>?> listeners = [];
    private readonly Dictionary<string, Action<string, string>?> speechRequests = [];
    /// <summary>
    /// Ids waiting for conversion. The first one is in progress. speechRequests holds the callbacks
    /// for the same ids.
    /// </summary>
    private readonly List<string> speechOrder = [];
    private readonly SpeechTexts speechTexts = new();
    private IVoiceEngine? engine;
    private bool isRecording;

    /// <summary>Id of the message that the player wants to hear. It may still be downloading.</summary>
    private string? wanted;

    public bool HasMessageKey { get; private set; }

    public override void Init(Action<string>? callback = null)
    {
        if (engine != null)
        {
            callback?.Invoke("");
            return;
        }

        try
        {
            // If this throws, engine stays null, so Init can be tried again.
            engine = VoiceEngine.Source();
        }
        catch (Exception fault)
        {
            callback?.Invoke($"The voice engine can't be set up: {fault.Message}");
            return;
        }

        var config = BuildConfig.Instance;
        // Set these values before requesting the key, because the request is signed with them. The
        // current Unix time in seconds serves as the openId.
        engine.SetAppInfo(config.VoiceAppId, config.VoiceAppKey, DateTimeOffset.UtcNow.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture));
        engine.ApplyMessageKey(KeyTimeout);
        ClearLocalVoiceMessagesOlderThan(DateTime.Now);
        GameApp.OnUpdate += OnUpdate;
        GameApp.OnQuit += OnQuit;
        engine.MessageKeyApplied.Add(OnApplyMessageKey);
        engine.Uploaded.Add(OnUpload);
        engine.Downloaded.Add(OnDownload);
        engine.Played.Add(OnPlayed);
        engine.SpeechRecognised.Add(OnSpeechToText);
        callback?.Invoke("");
    }

    public override void StartRecordVoiceMessage()
    {
        if (engine == null)
            return;
        engine.SetMode(VoiceMode.Translation);
        isRecording = engine.StartRecording(VoiceFiles.RecordPath) == 0;
        if (!isRecording)
            TellOfMissingMicrophone();
    }

    public override void CancelRecordVoiceMessage()
    {
        engine?.StopRecording();
        isRecording = false;
    }

    public override void StopRecordVoiceMessage(MessageSent? callback)
    {
        if (engine == null)
            return;
        engine.StopRecording();

        // Read the duration now. The next recording will overwrite the file.
        var seconds = GetRecordDuration();
        // If the recording didn't start, the upload isn't tried, so an older file at RecordPath
        // isn't sent.
        if (isRecording && engine.UploadRecordedFile(VoiceFiles.RecordPath, UploadTimeout) == 0)
            uploads.Enqueue((callback, seconds));
        else
            callback?.Invoke(DescribeUpload(VoiceCode.UploadError), "", 0);

        // If the recording couldn't start, show the hint about the missing microphone again. The player may have missed the first hint while holding
        // the button.
        if (!isRecording)
            TellOfMissingMicrophone();
        isRecording = false;
    }

    public override void StartPlayVoiceMessage(string fileId, Action<string>? callback = null)
    {
        if (engine == null)
            return;
        engine.SetMode(VoiceMode.Translation);
        // This clears wanted, so it must come before wanted gets the new id.
        StopPlayVoiceMessage();
        if (VoiceFiles.PathOf(fileId) is not { } path)
        {
            callback?.Invoke("");
            return;
        }

        wanted = fileId;
        if (File.Exists(path))
        {
            Play(path, [callback]);
            return;
        }

        downloads.Add((fileId, callback));
        // No notice follows a refused download. OnDownload removes the entry just added and calls
        // its callback.
        if (engine.DownloadRecordedFile(fileId, path, DownloadTimeout) != 0)
            OnDownload(VoiceCode.DownloadError, path, fileId);
    }

    public override void StopPlayVoiceMessage()
    {
        wanted = null;
        engine?.StopPlayFile();
    }

    public override void GetVoiceMessageText(string fileId, Action<string, string>? callback)
    {
        if (engine == null)
            return;
        if (speechTexts.TryGet(fileId, out var text))
        {
            callback?.Invoke("", text);
            return;
        }

        // A message that is already waiting isn't requested again, and the new callback isn't
        // kept.
        if (!speechRequests.TryAdd(fileId, callback))
            return;
        speechOrder.Add(fileId);
        if (speechOrder.Count == 1)
            DealSpeechText(fileId);
    }

    /// <summary>Deletes downloaded voice messages that are more than a day old.</summary>
    /// <param name="date">Not used.</param>
    public override void ClearLocalVoiceMessagesOlderThan(DateTime date) => VoiceFiles.Clear();

    protected override void OnUpdate() => engine?.Poll();

    private static string DescribeUpload(VoiceCode code) => $"OnUploadReccordFileComplete error {code}";

    private static void TellOfMissingMicrophone() => Tip.Say("LOC_UI_CHAT_NO_MICROPHONE");

    /// <summary>
    /// Rounds up, so 2.1 seconds count as 3. If VoiceEngine can't read the file as a sound, the
    /// result is 0.
    /// </summary>
    private int GetRecordDuration() => (int)Math.Ceiling(engine!.GetFileParam(VoiceFiles.RecordPath).Seconds);

    private void OnQuit()
    {
        GameApp.OnUpdate -= OnUpdate;
        GameApp.OnQuit -= OnQuit;
        engine = null;
        HasMessageKey = false;
    }

    /// <summary>Called when the voice service has granted or refused the key for voice messages. If it was refused, requests it again.</summary>
    private void OnApplyMessageKey(VoiceCode code)
    {
        HasMessageKey = code == VoiceCode.MessageKeyDone;
        if (HasMessageKey)
            Log.Info("Apply key succ");
        else
            engine?.ApplyMessageKey(KeyTimeout);
    }

    private void OnUpload(VoiceCode code, string path, string fileId)
    {
        var (callback, seconds) = uploads.Dequeue();
        if (code == VoiceCode.UploadDone)
            callback?.Invoke("", fileId, seconds);
        else
            callback?.Invoke(DescribeUpload(code), fileId, 0);
    }

    /// <summary>Plays the message, unless the player has stopped it or chosen another one during the download.</summary>
    private void OnDownload(VoiceCode code, string path, string fileId)
    {
        // One download answers all waiting requests for the same message. The entries are removed
        // before the callbacks run, because a callback may start another download and change the
        // list.
        var callbacks = downloads.FindAll(download => download.FileId == fileId).ConvertAll(static download => download.Callback);
        downloads.RemoveAll(download => download.FileId == fileId);
        if (code == VoiceCode.DownloadDone && wanted == fileId)
            Play(path, callbacks);
        else
            callbacks.ForEach(static callback => callback?.Invoke(""));
    }

    private void Play(string path, List<Action<string>?> callbacks)
    {
        listeners.AddRange(callbacks);
        // A refused file ends at once, and OnPlayed tells the listeners as if it had been played.
        if (engine!.PlayRecordedFile(path) != 0)
            OnPlayed(VoiceCode.PlayDone, path);
    }

    private void OnPlayed(VoiceCode code, string path)
    {
        // Reset the state before calling the listeners. One of them may start the next message,
        // which sets wanted and adds a listener, and both must survive this method.
        wanted = null;
        var told = listeners.ToArray();
        listeners.Clear();
        foreach (var listener in told)
            listener?.Invoke("");
    }

    /// <summary>
    /// Starts one conversion. If it is refused, OnSpeechToText removes the id and calls this method
    /// for the next one, so a series of refusals empties the queue in one go.
    /// </summary>
    private void DealSpeechText(string fileId)
    {
        engine!.SetMode(VoiceMode.Translation);
        if (engine.SpeechToText(fileId, 0, SpeechTimeout) != 0)
            OnSpeechToText(VoiceCode.SpeechToTextRefused, fileId, "");
    }

    private void OnSpeechToText(VoiceCode code, string fileId, string text)
    {
        if (code == VoiceCode.SpeechToTextDone)
            speechTexts.Add(fileId, text);
        try
        {
            if (!speechRequests.TryGetValue(fileId, out var callback))
                return;
            callback?.Invoke(code == VoiceCode.SpeechToTextDone ? "" : $"speech text error{code}", text);
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_ON_SPEECH_TEXT_FINISH);
        }
        finally
        {
            // The id is removed only after the callback, so messages that the callback asks for
            // just join the queue and start from here. The finally block keeps the queue moving
            // even if the callback throws.
            speechRequests.Remove(fileId);
            speechOrder.Remove(fileId);
            if (speechOrder.Count > 0)
                DealSpeechText(speechOrder[0]);
        }
    }
}
