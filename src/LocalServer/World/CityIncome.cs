namespace Hufu.LocalServer.World;

/// <summary>
/// Pays each city its income once a day: coins from trade, and provisions from the fields. Then calculates the income for the next day.
/// </summary>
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
