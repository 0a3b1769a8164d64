namespace Hufu.LocalServer.Voice;

/// <summary>A voice message. The server deletes the recording after one day.</summary>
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
