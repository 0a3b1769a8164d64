using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;
using Shareproto;

namespace Hufu.Pages.Advisers;

/// <summary>The page on which the player orders an adviser to attack a city.</summary>
public sealed class MilitaryAgentBorderDetailUI : ErrandPage
{
    /// <summary>An adviser's team returns home when it has lost this percentage of its soldiers.</summary>
    private const uint MostLost = 50;

    protected override WorkAgentType Type => WorkAgentType.AgBorder;

    protected override IReadOnlyList<int> Teams => Order.TeamId;

    protected override string Target => Util.CityName(Order.CityId);

    private MenuHelper.BorderAgentDataWrapper Order => (MenuHelper.BorderAgentDataWrapper)InitialData!;

    protected override WorkAgentEventSet Plan(uint seat) =>
        new() { Border = new WorkAgentBorderParam { Cityid = (uint)Order.CityId, Declimirate = MostLost, Pos = seat } };
}
