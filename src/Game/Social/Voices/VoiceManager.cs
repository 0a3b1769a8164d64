namespace Hufu.Game.Voices;

/// <summary>
/// All that the game does with voices: rooms to talk in, and spoken messages. This class itself can do nothing and says so;
/// <see cref="Instance"/> does what the build offers.
/// </summary>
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

    /// <summary>Makes it ready; the callback is told what went wrong, or an empty text.</summary>
    public virtual void Init(Action<string>? callback = null) => callback?.Invoke("");

    public virtual void JoinRoom(string roomName, string userId, bool isAnchor, Action<string>? callback = null) => callback?.Invoke(NotSupported);

    public virtual void QuitRoom(Action? callback = null) => callback?.Invoke();

    public virtual void ChangeRole(bool isAnchor, Action<string>? callback = null) => callback?.Invoke("Not Support");

    public virtual void StartRecordVoiceMessage()
    {
    }

    /// <summary>Ends the recording; nobody will hear it.</summary>
    public virtual void CancelRecordVoiceMessage()
    {
    }

    /// <summary>Ends the recording and sends it to where others can fetch it by its id.</summary>
    public virtual void StopRecordVoiceMessage(MessageSent? callback) => callback?.Invoke(NotSupported, "", 0);

    /// <summary>Plays a message; the callback comes when it is over.</summary>
    public virtual void StartPlayVoiceMessage(string fileId, Action<string>? callback = null) => callback?.Invoke(NotSupported);

    public virtual void StopPlayVoiceMessage()
    {
    }

    /// <summary>Tells the callback what went wrong, or an empty text, and what is said in the message.</summary>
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
