namespace Hufu.SiegeField;

/// <summary>
/// Changes the scenery when the server requests it, for example the color of the sky or the movement of ships. A request for something that the map
/// doesn't have is ignored.
/// </summary>
public sealed class SiegeEnvironment : Component
{
    private static readonly Color afire = Color.Parse("B41700");

    public WorldWarSceneLightning Weather;
    public Node EffRain1;
    public Node EffRain2;
    public ClipPlayer? WarShip;
    public Node? WarEff;
    public Node? Ship;
    public Node? ShipAnim;

    private enum Order
    {
        RedSky = 1,
        RainEnds,
        WarShipWaits,
        WarShipStrikes,
        ShipsLie,
        ShipsSail,
    }

    public void Change(List<int> ids)
    {
        foreach (var id in ids)
        {
            switch ((Order)id)
            {
                case Order.RedSky:
                    Weather.Tint(afire);
                    break;
                case Order.RainEnds:
                    EffRain1.Active = EffRain2.Active = false;
                    break;
                case Order.WarShipWaits:
                    WarShip?.Play("Stady");
                    break;
                case Order.WarShipStrikes:
                    WarShip?.Play("Strike");
                    WarEff?.Active = true;
                    break;
                case Order.ShipsLie or Order.ShipsSail:
                    Ship?.Active = (Order)id == Order.ShipsLie;
                    ShipAnim?.Active = (Order)id == Order.ShipsSail;
                    break;
            }
        }
    }
}
