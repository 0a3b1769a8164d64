using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;

namespace Hufu.Pages.GuildWars;

/// <summary>A foreign city that the player's country can attack next, with the number of votes for attacking it.</summary>
public sealed class AttackableCity : Component
{
    public Sprite ForceSp;
    public Label CityInfo;
    public Label CityDefense;
    public Label Soldier;
    public Label TicketNum;
    public Node Select;

    /// <summary>Shown while the city is at war.</summary>
    public Node Mask;

    public LocalCityData City { get; private set; }

    public void Show(LocalCityData city, string votes, bool isAtWar)
    {
        City = city;
        ForceSp.SpriteName = ForceLook.Seal(city.Force);
        CityInfo.Text = Util._T(city.BaseCityData!.LocName);
        TicketNum.Text = votes;
        Soldier.Text = Util.Fill("LOC_UI_GUILD_DECLARE_RIGHT_SOLDIER", Util.GetNumber(city.AllSoldiers));
        CityDefense.Text = Util.Fill("LOC_UI_GUILD_DECLARE_RIGHT_CITYDEFENSE", Util.GetNumber(city.BaseCityData.Durability));
        Mask.Active = isAtWar;
    }
}
