using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;
using Shareproto;

namespace Hufu.Pages.Advisers;

/// <summary>Lets the player put an adviser in command of a team in a siege.</summary>
public sealed class MilitaryAgentDetailUI : ErrandPage
{
    /// <summary>Event that tells the pages of the siege that the player or an adviser has taken over a team.</summary>
    private const string LeaderChanged = "START_COUNTRYWAR_AGENT";

    protected override WorkAgentType Type => WorkAgentType.WorldWar;

    protected override IReadOnlyList<int> Teams => [((MenuHelper.CountryWarAgentDataWrapper)InitialData!).Index];

    protected override string Target => Util._T("LOC_ADVISER_SIEGE_TARGET");

    protected override WorkAgentEventSet Plan(uint seat) => new() { Worldwar = new WorkAgentWorldWarParam { Pos = seat } };

    protected override void Sent()
    {
        Leave();
        MenuManager.Instance.sendEvent(LeaderChanged);
    }

    protected override void Ended() => MenuManager.Instance.sendEvent(LeaderChanged);
}
