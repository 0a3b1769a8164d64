namespace Hufu.LocalServer.Voice;

/// <summary>A spoken message under its id. Clients keep what they have heard for a day; so do the servers.</summary>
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
