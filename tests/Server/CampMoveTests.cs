/*
 * Asks to move the ruler's camp and checks the answer for each rule that can forbid it. Move sends
 * the request with a city and a kind of payment. The order of the requests matters, because the
 * one that succeeds uses up the day's move.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.World;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Checks that the servers enforce the rules for moving the camp, whatever the client allows.</summary>
public sealed class CampMoveTests : RulerTest
{
    private const uint Home = 5;
    private const uint Neighbour = 20;
    private const uint Abroad = 3;
    private const uint ForMerit = 1;
    private const uint ForLegionMerit = 2;

    [Fact]
    public void The_camp_moves_within_the_country_with_all_teams_at_home_for_its_price_and_once_a_day()
    {
        // Some teams are still away when the test begins, so a move that is otherwise allowed is
        // refused.
        Assert.Equal(ErrorCode.TeamHasBeenDispatchted, Move(Neighbour, ForMerit));
        test.World.Arrange(SampleNames.Ruler, static ruler =>
        {
            foreach (var team in Enumerable.Range(0, 5).Where(team => !ruler.Get<Marches>().IsHome(team)))
                ruler.Get<Marches>().SendHome(team);
            // Leaves no legion merit, so that paying with it must fail.
            ruler.SetAttribute(USER_ATTR.SVR_FOREVER_GUILD_CONTRIBUTE, 0);
        });
        // Gives the teams that were sent home the time to arrive.
        test.World.Pass(TimeSpan.FromHours(1));
        // The three refused requests must not count as the day's move, or the fourth would fail.
        // The fifth is refused because the fourth has succeeded.
        Assert.Equal(
            [ErrorCode.NoThisCity, ErrorCode.WrongType, ErrorCode.GuildContributeNotEnough, ErrorCode.NoError, ErrorCode.ChangeCampCity],
            [Move(Abroad, ForMerit), Move(Neighbour, 0), Move(Neighbour, ForLegionMerit), Move(Neighbour, ForMerit), Move(Home, ForMerit)]);
    }

    private ErrorCode Move(uint city, uint payment) => game.Ask(MessageId.ReqChangeCampCity, new ReqChangeCampCity { CityId = city, Type = payment }).Error;
}
