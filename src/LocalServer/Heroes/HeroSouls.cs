using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>The souls that a player has collected for each hero. Enough souls can be exchanged for the hero.</summary>
internal sealed class HeroSouls : RulerPart, IPushed<HeroSouls>
{
    public Ledger<HeroGeneralSoul> All { get; } = new(soul => soul.HeroClass);

    public int Order => RecordOrder.Belongings;

    public void Add(uint heroClass, uint number) => (All.Find(heroClass) ?? All.Add(new HeroGeneralSoul { HeroClass = heroClass })).Num += number;

    public void Push(HeroSouls before)
    {
        if (All.ChangesSince(before.All, gone => new HeroGeneralSoul { HeroClass = (uint)gone }) is { } changes)
            Player.Push(MessageId.ReqHeroGeneralSoul, new HeroGeneralSoulAck { HeroSoul = { changes } });
    }
}
