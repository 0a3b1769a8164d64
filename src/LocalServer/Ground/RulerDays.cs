using Hufu.LocalServer.Account;
using Hufu.Tables;

namespace Hufu.LocalServer.Ground;

/// <summary>
/// Reports the event <see cref="NewDay"/> for a player when a new day begins. If the player is offline, the event may come later, but at the latest
/// when the player logs in. Also counts the days on which the player was online.
/// </summary>
internal sealed class RulerDays : RulerPart
{
    private uint turned;
    private uint lastSeen;

    public override uint Due => Player.IsPresent ? Realm.Calendar.NextDay(turned) : 0;

    public override void Begin() => turned = Realm.Now;

    public override void Advance()
    {
        if (Realm.Calendar.Turned(turned, Realm.Now) is { } news)
        {
            turned = Realm.Now;
            Player.Report(news);
        }
        if (Player.IsPresent && Realm.Calendar.Turned(lastSeen, Realm.Now) != null)
        {
            lastSeen = Realm.Now;
            Player.Did(GoalType.NUM_LOGIN_DAY);
            Player.AddToAttribute(USER_ATTR.SVR_FOREVER_TOTAL_LOGIN_DAYS, 1);
        }
    }

    [Hears(Order = int.MinValue)]
    private static void Turn(Player player, Entering news) => player.Get<RulerDays>().Advance();
}
