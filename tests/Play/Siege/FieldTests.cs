namespace Hufu.Play.Tests.Sieges;

public sealed class FieldTests : SiegeJourney
{
    [Fact]
    public void The_field_is_entered()
    {
        StageWar(teams: 2);
        EnterSiege();
        Tick(20);
        Keep("siege-entered");
        Assert.Equal(2, Controller.MyForces.Count);
    }
}
