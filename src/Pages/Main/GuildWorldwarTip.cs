using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Main;

/// <summary>
/// Counts down to the start of the next war of the player's guild, and during the war to its end. If the player closes the countdown, it doesn't
/// appear again for the same war.
/// </summary>
public sealed class GuildWorldwarTip : PagePart
{
    private const string ClosedWar = "MainUIGuildWorldWarTip";

    public Label TimeLabel;
    public Button CloseBtn;
    public Node Panel;

    private LocalWorldWarData? war;

    private string? WarId => war?.UID.ToString(CultureInfo.InvariantCulture);

    protected override void OnWake()
    {
        CloseBtn.Click.Set(Close);
        if (Door.Exists(PAGE_WORLD_WAR_LIST))
            Events.Of(Panel).Click.Set(ShowWarList);
    }

    protected override void Follow(Following on)
    {
        on.Hear([WorldData.Instance.OnWorldWarChanged, Player.OnGuildChanged], Refresh);
        on.Hear(Const.UIEvents.EVENT_MAIN_UI_GUILD_WAR_ADD, Refresh);
        on.Every(1, ShowTime);
    }

    protected override void Refresh()
    {
        war = WorldData.Instance.WorldWars.Values
            .Where(static known => known.UID != 0 && Player.IsOwnGuild(known.GuildId))
            .MinBy(static known => known.StartLeftTime);
        Panel.Active = war != null && Preferences.GetText(ClosedWar) != WarId;
        ShowTime();
    }

    private void ShowTime()
    {
        if (war != null && Panel.Active)
            TimeLabel.SetHours(war.StartLeftTime < 1 ? war.EndLeftTime : war.StartLeftTime);
    }

    private void ShowWarList()
    {
        Close();
        MenuManager.Instance.showPage(PAGE_WORLD_WAR_LIST);
    }

    private void Close()
    {
        Preferences.Set(ClosedWar, WarId!);
        Panel.Active = false;
    }
}
