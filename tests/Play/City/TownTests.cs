using Hufu.Tables;

namespace Hufu.Play.Tests.City;

public sealed class TownTests : CityJourney
{
    [Fact]
    public void The_hall_is_entered_and_left()
    {
        EnterCity();
        Keep("town");
        var hall = EnterHall();
        Keep("town-hall");
        Tap(hall.ButtonBack);
        Enter(CityBuildingType.STREET);
        Keep("town-street");
        Back("PageCityStreet");
        LeaveByTheGate();
    }
}
