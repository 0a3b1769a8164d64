using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// A player's heroes. On the servers, <c>CdTime</c> is the time at which a hero can work, learn or duel again. <c>NewadvcdTime</c> is the time at
/// which a hero can start a new task of an adventure. The client receives the number of seconds until these times instead.
/// </summary>
internal sealed class HeroRoster : RulerPart, IPushed<HeroRoster>
{
    public Ledger<HeroInfo> Heroes { get; } = new(hero => hero.Udid);

    public int Order => RecordOrder.Heroes;

    public HeroAck Show() => new() { Heros = { Heroes.Select(Show) } };

    public HeroInfo Show(HeroInfo hero)
    {
        if (hero is { CdTime: 0, NewadvcdTime: 0 })
            return hero;
        var shown = hero.Clone();
        shown.CdTime = Realm.Left(hero.CdTime);
        shown.NewadvcdTime = Realm.Left(hero.NewadvcdTime);
        return shown;
    }

    public void Push(HeroRoster before)
    {
        if (Heroes.ChangesSince(before.Heroes, gone => new HeroInfo { Udid = gone }) is { } changes)
            Player.Push(MessageId.ReqHero, new HeroAck { Heros = { changes.Select(Show) } });
    }
}
