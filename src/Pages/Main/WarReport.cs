/*
 * Picks one war of the player's country in Refresh and counts down its time in OnUpdate. The
 * chosen war is kept in a field that the button also reads when clicked. Without a war the button
 * is hidden and the countdown rests.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Main;

/// <summary>The next war in which the player's country fights: over which city, and how long until it starts or ends.</summary>
public sealed class WarReport : PagePart
{
    public Button WorldWarButton;
    public Label CityName;
    public Label TimeLeft;

    private LocalWorldWarData? war;
    private int shownSeconds;

    /// <summary>
    /// The war can't be null here as long as the button is hidden whenever there is none.
    /// </summary>
    protected override void OnWake() => WorldWarButton.Click.Set(() => MenuHelper.ShowWorldWarPage(war!.UID));

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnPlayerForceIDChanged, Refresh);
        on.Hear(WorldData.Instance.OnWorldWarChanged, Refresh);
    }

    protected override void Refresh()
    {
        war = WorldData.Instance.WorldWars.Values
            .Where(static war => war.IsBetweenCities && (war.Force1 == Player.ForceId || war.Force2 == Player.ForceId))
            .MinBy(static war => war.StartLeftTime);
        WorldWarButton.Node.Active = war != null;
        CityName.Text = WorldCityCityTable.Instance.findById(war?.City2 ?? 0) is { } city ? Util._T(city.LocName) : "";
        // Makes the next update write the clock even if the new war has the same seconds left as
        // the old one.
        shownSeconds = -1;
    }

    protected override void OnUpdate()
    {
        if (war == null)
            return;
        // Before the start it counts to the start, then to the end: with 0 and 600 left, it shows
        // 600.
        var seconds = war.StartLeftTime > 0 ? war.StartLeftTime : war.EndLeftTime;
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        TimeLeft.SetClock(seconds);
    }
}
