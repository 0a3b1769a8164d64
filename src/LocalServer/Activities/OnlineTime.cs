using Hufu.LocalServer.Account;

namespace Hufu.LocalServer.Activities;

/// <summary>
/// Counts the seconds that a player has spent in the game today. The count is saved once a minute, until the player has reached the day's last award
/// for online time.
/// </summary>
internal sealed class OnlineTime : RulerPart
{
    private uint counted;
    private uint untold;

    /// <summary>True if the player has reached the last award of the day, so that counting can stop.</summary>
    private bool isEnough;

    public override uint Due => counted != 0 && !isEnough && Player.IsPresent ? counted + GameCalendar.Minute : 0;

    public override void Advance()
    {
        if (!Player.IsPresent)
            return;
        untold += Realm.Since(counted);
        counted = Realm.Now;
        var seconds = Player.ReadAttribute(USER_ATTR.SVR_DAY_ONLINE_TIME_TIME) + untold;
        isEnough = Realm.Row(Activity.OnlineTime).Stages().All(stage => stage.Need < seconds);
    }

    /// <summary>Updates the player's attribute that contains today's online time. Returns this time in seconds.</summary>
    public uint Tell()
    {
        Advance();
        Player.AddToAttribute(USER_ATTR.SVR_DAY_ONLINE_TIME_TIME, untold);
        untold = 0;
        return Player.ReadAttribute(USER_ATTR.SVR_DAY_ONLINE_TIME_TIME);
    }

    [Hears]
    private static void Arrive(Player player, Entering news) => player.Get<OnlineTime>().counted = player.Realm.Now;

    [Hears]
    private static void BeginAnew(Player player, NewDay news)
    {
        var time = player.Get<OnlineTime>();
        time.counted = player.Realm.Now;
        time.untold = 0;
        time.isEnough = false;
    }
}
