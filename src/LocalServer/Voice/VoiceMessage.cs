namespace Hufu.LocalServer.Voice;

/// <summary>
/// A stored voice message. Its key is the message's id. The recording is deleted after one day, because clients also delete voice messages after a
/// day.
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
