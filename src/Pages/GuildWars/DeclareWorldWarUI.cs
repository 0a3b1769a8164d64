/*
 * Tells the player whether the guild can declare a war and offers the fitting next step. The page
 * opens without text or buttons. Follow then checks for a guild and asks the server for its data,
 * and Show displays the result: a way to the city list, or a way to the guild.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.GuildWars;

/// <summary>Explains how to declare a war. If the player's guild can do this, a button leads to the list of cities.</summary>
public sealed class DeclareWorldWarUI : PopupPage
{
    public Node ColliderObject;
    public Node CloseButton;
    public Label Reason;
    public Button CitiesButton;
    public Button GuildButton;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton);
        CitiesButton.Click.Set(() => LeaveTo(PAGE_GUILD_CITY_LIST));
        GuildButton.Click.Set(() =>
        {
            Leave();
            GoalRoutes.Go(GoalType.CHECK_HAS_GUILD);
        });
    }

    protected override void _prepare_() => Show("", mayDeclare: false);

    protected override void Follow(Following on)
    {
        if (Player.GuildId == 0)
        {
            Show(Util._T("LOC_DECLARE_NO_GUILD"), mayDeclare: false);
            return;
        }

        OwnGuild.Ask(this, reply =>
        {
            // The reply must be stored first, because the level is read from LGData below. If 3 is
            // needed, level 2 is refused and level 3 is enough.
            Player.LGData.UpdateMyLegionInfo(reply);
            var needed = GuildCommonTable.Instance.random().OcuppyLv;
            if (Player.LGData.LegionGuildInfo.legionLevel < needed)
                Show(Util.Fill("LOC_DECLARE_LOW_LEVEL", needed), mayDeclare: false);
            else
                Show(Util._T("LOC_DECLARE_HOW"), mayDeclare: true);
        });
    }

    private void Show(string reason, bool mayDeclare)
    {
        Reason.Text = reason;
        CitiesButton.Node.Active = mayDeclare;
        // An empty reason means that the answer is still pending, so neither button is shown.
        GuildButton.Node.Active = !mayDeclare && reason.Length > 0;
    }

    private void LeaveTo(string page)
    {
        Leave();
        MenuManager.Instance.showPage(page);
    }
}
