using Hufu.LocalServer.Social;
using NetMsg;

namespace Hufu.LocalServer.Teams;

/// <summary>Letters that tell players how their troops fought.</summary>
internal static class FightReports
{
    /// <summary>Writes to a troop's player how a fight ended. Computer players get no letters.</summary>
    /// <param name="type">The kind of letter, which also tells whether the fight was at a border or at a resource point.</param>
    /// <param name="city">Id of the city where the fight took place, or of one near it.</param>
    /// <param name="enemy">The other troop; null if the troop fought against the city's guards.</param>
    public static void WriteReport(this Troop troop, MailType type, uint city, Troop? enemy, bool hasWon, uint soldiersBefore)
    {
        if (troop.Ruler.IsComputer)
            return;
        var realm = troop.Ruler.Realm;
        var cityName = realm.Text(realm.Land.Row(city)!.LocName);
        var place = Fill(type == MailType.BattleBorderMail ? "LOC_TEAMS_REPORT_BORDER" : "LOC_TEAMS_REPORT_POINT", cityName);
        var opponent = enemy is { } other ? Fill("LOC_TEAMS_REPORT_TROOP", other.Ruler.Name) : realm.Text("LOC_TEAMS_REPORT_GUARDS");
        troop.Ruler.Get<MailBox>().Receive(
            type,
            realm.Text("LOC_TEAMS_REPORT_SENDER"),
            Fill(hasWon ? "LOC_TEAMS_REPORT_VICTORY" : "LOC_TEAMS_REPORT_DEFEAT", cityName),
            Fill(hasWon ? "LOC_TEAMS_REPORT_WON" : "LOC_TEAMS_REPORT_LOST", troop.Team + 1, opponent, place, soldiersBefore - troop.Soldiers, troop.Soldiers));

        string Fill(string key, params object[] values) => string.Format(realm.Text(key), values);
    }
}
