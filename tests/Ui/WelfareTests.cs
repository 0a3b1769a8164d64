/*
 * Gives a UITipsFuLi a server answer about the first week's awards and checks the resulting states
 * and red point.
 */
using Hufu.Game.RedPoints;
using NetMsg;

namespace Hufu.Tests.Ui;

public class WelfareTests
{
    /// <summary>
    /// The second number has one bit per present: 5 is binary 101, so the states begin 1 0 1.
    /// Presents beyond the login count have -1.
    /// </summary>
    [Theory]
    [InlineData(3, 5, 2, "1 0 1 -1 -1 -1 -1", true)]
    [InlineData(3, 7, 2, "1 1 1 -1 -1 -1 -1", false)]
    [InlineData(3, 5, 20, "1 0 1 -1 -1 -1 -1", false)]
    [InlineData(0, 0, 1, "0 -1 -1 -1 -1 -1 -1", false)]
    public void The_presents_of_the_first_week_have_a_red_point_only_while_they_can_be_taken(int logins, int taken, int day, string states, bool isPointed)
    {
        var welfare = new UITipsFuLi();
        welfare.onFirstWeekAwardInfoAck(new FirstWeekAwardInfoAck { Logintimes = (uint)logins, Result = (uint)taken, CurDay = (uint)day });
        Assert.Equal(states, string.Join(' ', welfare.FuLiHelpActEveryStateList.Select(state => state.mValue)));
        Assert.Equal(isPointed, welfare.GetCheckInRedPoint());
    }
}
