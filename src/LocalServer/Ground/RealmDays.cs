namespace Hufu.LocalServer.Ground;

/// <summary>Turns the realm's days.</summary>
internal sealed class RealmDays : RealmPart
{
    private uint turned;

    /// <summary>When the realm came into being; 0 until it has.</summary>
    public uint Founded { get; private set; }

    public override uint Due => turned == 0 ? 0 : Realm.Calendar.NextDay(turned);

    /// <summary>The latest that it can have become, for a realm that has seen a later day than the given moment's; else when its day turned.</summary>
    public uint LatestBefore(uint moment) => turned > moment ? Due : turned;

    public void Found() => Founded = turned = Realm.Now;

    public override void Advance()
    {
        var news = Realm.Calendar.Turned(turned, Realm.Now);
        turned = Realm.Now;
        if (news != null)
            Realm.Report(news.Value);
    }
}
