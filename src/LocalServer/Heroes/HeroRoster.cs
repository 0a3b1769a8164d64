using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>
/// A player's heroes. After work, a lesson or a practice duel, a hero rests until the time <c>CdTime</c>. A hero who was sent on a task of an
/// adventure can't start another one before the time <c>NewadvcdTime</c>. Messages to the client contain the remaining seconds instead of these
/// times.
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
