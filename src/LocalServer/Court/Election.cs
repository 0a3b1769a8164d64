using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Court;

/// <summary>The election for one office in one country. The candidates with the most merit win.</summary>
internal sealed class Election : RealmPart
{
    private const char KeySign = ':';
    private const int Icons = 4;

    /// <summary>
    /// Players who won the last election or have applied for the next one. A player who gives up the office or withdraws the application stays in
    /// this list. <see cref="Field"/> therefore checks whether each player still holds the office or wants it.
    /// </summary>
    private readonly List<Player> rulers = [];
    private readonly List<Courtier> courtiers = [];
    private uint ends;

    public override uint Due => ends;

    public Office Office => Office.Of(Realm, KeyPart(1));

    public static Election For(Player player, uint office) =>
        player.Realm.Get<Election>(FormattableString.Invariant($"{player.Record.Force}{KeySign}{Office.Of(player.Realm, office).Id}"));

    /// <summary>Creates candidates who compete with the players for this office. Does nothing if the number of seats isn't limited.</summary>
    public override void Begin()
    {
        var office = Office;
        if (!office.IsLimited)
            return;
        var next = Realm.Tables.Get<TitleRankTable>().findByLevel(office.Rank.Level + 1);
        var span = next?.Exp - office.Rank.Exp ?? office.Rank.Exp / 2;
        var count = office.Row.NumLimit + 1;
        for (var place = 1; place <= count; place++)
        {
            var merit = office.Rank.Exp + span * (count - place + Realm.Chance.NextDouble()) / count;

            // Give all seats except one to the courtiers with the most merit. The last seat stays free until the first election.
            var isSeated = place < office.Row.NumLimit;
            courtiers.Add(new Courtier(Naming.Invent(Realm), (uint)Realm.Chance.Next(Icons) + 1, (uint)merit + 1, isSeated));
        }
    }

    public void Admit(Player ruler)
    {
        if (!rulers.Contains(ruler))
            rulers.Add(ruler);
        ends = Realm.Calendar.NextDay(Realm.Now);
    }

    public TitleInfoAck Show(Player viewer)
    {
        var office = Office.Id;
        var field = Field();
        return new TitleInfoAck
        {
            Title = office,
            LeftTime = Realm.Left(Realm.Calendar.NextDay(Realm.Now)),
            CurPlayerNum = (uint)field.Count(entry => !entry.IsCurTitle),
            CurTitleNum = (uint)field.Count(entry => entry.IsCurTitle),
            MeIsElection = viewer.Peek<Career>().Wanted == office,
            Players = { field },
        };
    }

    public override void Advance()
    {
        var office = Office;
        var field = Field();
        ends = 0;
        rulers.Clear();
        courtiers.Clear();
        foreach (var entry in field)
        {
            var isElected = entry.Rank <= office.Row.NumLimit;
            if (Realm.Rulers.Find(entry.Id) is { } ruler)
                Decide(ruler, office, isElected);
            else
                courtiers.Add(new Courtier(entry.Name, entry.Icon, entry.RankVal, isElected));
        }
    }

    private uint KeyPart(int place) => uint.Parse(Key.Split(KeySign)[place], CultureInfo.InvariantCulture);

    /// <summary>Returns everybody who holds this office or has applied for it. Those with the most merit come first.</summary>
    private List<TitleInfoPlayer> Field()
    {
        var force = KeyPart(0);
        var office = KeyPart(1);
        var ofRulers =
            from ruler in rulers.Union(Realm.Rulers.Around)
            let record = ruler.Peek<RulerRecord>()
            where record.Data.Force == force && (record.Data.Title == office || ruler.Peek<Career>().Wanted == office)
            select new TitleInfoPlayer
            {
                Id = ruler.Id,
                Name = record.Name,
                Level = record.Data.Level,
                Icon = record.Data.Icon,
                IsCurTitle = record.Data.Title == office,
                RankVal = record.Data.Contribution,
            };
        var ofCourt = courtiers.Select(one => new TitleInfoPlayer { Name = one.Name, Icon = one.Icon, IsCurTitle = one.IsSeated, RankVal = one.Merit });
        var field = ofRulers.Concat(ofCourt).OrderByDescending(entry => (entry.RankVal, entry.IsCurTitle)).ToList();
        foreach (var (place, entry) in field.Index())
            entry.Rank = (uint)place + 1;
        return field;
    }

    /// <summary>
    /// Applies the election's result to a player and informs them by letter. A player who keeps their seat gets no letter. A player who loses their
    /// seat gets an office of the same rank that has no seat limit.
    /// </summary>
    private void Decide(Player ruler, Office office, bool isElected)
    {
        var career = ruler.Get<Career>();
        var wasHolder = ruler.Record.Title == office.Id;
        if (career.Wanted == office.Id)
            career.Wanted = 0;
        if (isElected)
            rulers.Add(ruler);
        if (isElected && wasHolder)
            return;
        if (isElected || wasHolder)
            career.Appoint(isElected ? office.Id : office.Fallback(Realm));
        var name = Realm.Text(office.Row.TitleName);
        career.Write(MailType.SystemMail, Realm.Say("The election is over", "竞选结束"), isElected
            ? Realm.Say($"The court has made you {name}.", $"朝廷已任命您为{name}。")
            : Realm.Say($"Others had more merit. The office of {name} goes to them.", $"他人功勋更高，{name}一职已另有所属。"));
    }
}
