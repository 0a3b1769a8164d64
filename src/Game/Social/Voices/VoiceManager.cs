namespace Hufu.Game.Voices;

/// <summary>Gives the game access to voice rooms and voice messages. This base class supports neither and only reports errors.</summary>
public class VoiceManager
{
    private const string NotSupported = "Not Supported";

    protected VoiceManager()
    {
    }

    public delegate void MessageSent(string error, string fileId, float seconds);

    public static VoiceManager Instance => field ??= new MessageVoiceManager();

    public virtual bool SpeakerEnabled { get => false; set { } }

    public virtual bool MicEnabled { get => false; set { } }

    public virtual bool SpeakerMuted { get => false; set { } }

    public virtual bool MicMuted { get => false; set { } }

    public virtual bool IsAnchor { get => false; protected set { } }

    /// <summary>Prepares the manager. The callback receives an error message, or an empty text if there was no error.</summary>
    public virtual void Init(Action<string>? callback = null) => callback?.Invoke("");

    public virtual void JoinRoom(string roomName, string userId, bool isAnchor, Action<string>? callback = null) => callback?.Invoke(NotSupported);

    public virtual void QuitRoom(Action? callback = null) => callback?.Invoke();

    public virtual void ChangeRole(bool isAnchor, Action<string>? callback = null) => callback?.Invoke("Not Support");

    public virtual void StartRecordVoiceMessage()
    {
    }

    /// <summary>Stops the recording and discards it.</summary>
    public virtual void CancelRecordVoiceMessage()
    {
    }

    /// <summary>Stops the recording and uploads it, so that others can download it by its id.</summary>
    public virtual void StopRecordVoiceMessage(MessageSent? callback) => callback?.Invoke(NotSupported, "", 0);

    /// <summary>Plays a voice message. The callback is called when the message has ended or can't be played.</summary>
    public virtual void StartPlayVoiceMessage(string fileId, Action<string>? callback = null) => callback?.Invoke(NotSupported);

    public virtual void StopPlayVoiceMessage()
    {
    }

    /// <summary>Converts a voice message to text. The callback gets two strings: an error message (empty on success) and the text.</summary>
    public virtual void GetVoiceMessageText(string fileId, Action<string, string>? callback) => callback?.Invoke(NotSupported, "");

    public virtual void ClearLocalVoiceMessagesOlderThan(DateTime date)
    {
    }

    public virtual void ClearLocalVoiceMessages()
    {
    }

    protected virtual void OnUpdate()
    {
    }
}
