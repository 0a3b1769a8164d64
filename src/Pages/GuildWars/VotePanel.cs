/*
 * Sends votes for an attack on the city that was last passed to Open, which must run before a vote
 * so that the city and its count are set. Vote asks the server, and an accepted vote raises the
 * local count, redraws the labels and raises Voted. GuildDeclareWar answers that event by loading
 * the attackable cities again.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Worldproto;

namespace Hufu.Pages.GuildWars;

/// <summary>Lets the player vote for an attack on a city.</summary>
public sealed class VotePanel : Component
{
    public Node CloseBtn;
    public Button CancelBtn;
    public Button VoteBtn;
    public Label CityName;
    public Label Ticket;

    /// <summary>The number of votes that the guild has left.</summary>
    public Label Summons;
    public InputField SelectSummons;

    private int city;
    /// <summary>
    /// The votes that the player's country has given to this city, as passed by the caller, which
    /// sends 0 if there is no count.
    /// </summary>
    private int votes;

    /// <summary>Raised when the server has accepted a vote.</summary>
    public event Action? Voted;

    private static LGuildInfo Guild => Player.LGData.LegionGuildInfo;

    public void Open(LocalCityData chosen, int votes)
    {
        city = chosen.BaseCityData!.ID;
        this.votes = votes;
        Node.Active = true;
        CityName.Text = Util.Fill("LOC_UI_GUILD_DECLARE_PANEL_CITY_NAME", chosen.BaseCityData.Level, Util._T(chosen.BaseCityData.LocName));
        SelectSummons.Value = Util._T("LOC_UI_GUILD_DECLARE_PANEL_SELECT_SUMMONS");
        Refresh();
    }

    /// <summary>
    /// Only hides the panel. GuildDeclareWar reads Node.Active to decide whether the map is held
    /// and whether going back closes this panel first.
    /// </summary>
    public void Close() => Node.Active = false;

    protected override void OnWake()
    {
        Events.Of(CloseBtn).Click.Set(Close);
        CancelBtn.Click.Set(Close);
        VoteBtn.Click.Set(Vote);
        SelectSummons.Changed.Set(Check);
    }

    private void Refresh()
    {
        Summons.Text = Util.Fill("LOC_UI_GUILD_DECLARE_VOTE_PANEL_NUM", Guild.SummonsNum);
        Ticket.Text = Util.Fill("LOC_UI_GUILD_DECLARE_PANEL_TICKET_NUM", votes);
    }

    /// <summary>Limits the typed number to the votes that the guild has left.</summary>
    private void Check(string text)
    {
        // Text that isn't a number, or is too large for an int, gives 0. With 5 votes left, "12"
        // becomes 5, and "-3" and "abc" become 0. Math.Clamp throws if its maximum is below 0, so
        // SummonsNum must not be negative.
        _ = int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number);
        SelectSummons.Value = $"{Math.Clamp(number, 0, Guild.SummonsNum)}";
    }

    private void Vote()
    {
        if (Guild.SummonsNum < 1)
        {
            Tip.Say("LOC_UI_FONT_SERIF_MAIN_VOTE_FAIL_NUM");
            return;
        }

        this.Ask(MessageId.CSCityVoteForWorldWar, new CSCityVoteForWorldWar { City = (uint)city, Vote = 1 }, () =>
        {
            // The request carries one vote, so the count rises by one, for example from 4 to 5.
            votes++;
            Refresh();
            Voted?.Invoke();
        }, told: static () =>
        {
            Guild.SummonsNum = Math.Max(0, Guild.SummonsNum - 1);
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_REFRESH_VOTE_NUM);
            Tip.Say("LOC_UI_FONT_SERIF_MAIN_VOTE_SUCCESS");
        });
    }
}
