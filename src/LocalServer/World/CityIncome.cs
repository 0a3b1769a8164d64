namespace Hufu.LocalServer.World;

/// <summary>Gives each city coins for its trade and provisions for its fields once a day, and then calculates the next day's income.</summary>
internal sealed class CityIncome : RealmPart
{
    private const uint CoinsPerPoint = 3;
    private const uint GrainPerPoint = 2;

    private uint nextPay;

    public override uint Due => nextPay;

    public override void Advance()
    {
        foreach (var city in Realm.Land.Cities)
        {
            city.Money += city.MoneyDelta;
            city.Provisions += city.ProvisionsDelta;
        }

        Assess();
    }

    [Hears]
    private static void AssessFirst(Realm realm, Opened news)
    {
        if (realm.Get<CityIncome>() is { nextPay: 0 } income)
            income.Assess();
    }

    private void Assess()
    {
        foreach (var city in Realm.Land.Cities)
        {
            city.MoneyDelta = city.Business * CoinsPerPoint;
            city.ProvisionsDelta = city.Agriculture * GrainPerPoint;
        }

        nextPay = Realm.Calendar.NextDay(Realm.Now);
    }
}
