namespace Hufu.LocalServer.Voice;

/// <summary>
/// A voice message. The part's key is the message's id. Messages are deleted after one day, because clients keep them for the same time.
/// </summary>
internal sealed class VoiceMessage : RealmPart
{
    private uint end;

    public byte[] Recording { get; private set; } = [];

    public override uint Due => end;

    public void Keep(byte[] recording)
    {
        Recording = recording;
        end = Realm.Now + GameCalendar.Day;
    }

    public override void Advance()
    {
        Recording = [];
        end = 0;
    }
}
