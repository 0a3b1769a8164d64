/*
 * Fills one row of the list of cities from which a war can start. GuildDeclareWar calls SetData
 * for each row, then sets the selection mark and the click handler itself. It later compares
 * BaseData with a city to find the row that belongs to it.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;

namespace Hufu.Pages.GuildWars;

/// <summary>A city from which the army could march to a new war. Shows the city's soldiers, provisions and war tokens.</summary>
public sealed class GuildDeclareTargetItem : Component
{
    public Sprite CityIcon;
    public Label CityName;
    public Label Leader;
    public Label SoldierNum;
    public Label Foots;
    public Label WorldWarToken;
    public Node Select;

    /// <summary>Shown if the war can't start from this city.</summary>
    public Node Mask;

    public LocalCityData BaseData { get; private set; }

    internal void SetData(LocalCityData city, int tokens, bool canStart)
    {
        // The city needs a row in the price table. SelectStartCity ensures this by leaving out
        // cities without one.
        var price = WarPrice.Of(city)!;
        var id = city.BaseCityData!.ID;
        BaseData = city;
        CityIcon.SpriteName = ForceLook.IsCapital(city.Force, id) ? "WorldMap_CapitalBig" : "WorldMap_CityBig";
        CityIcon.Color = ForceLook.Tint(city.Force);
        CityName.Text = Util.Fill("LOC_UI_GUILDDECLARETARGETITEM_LEVEL", city.BaseCityData.Level, Util.CityName(id));
        Leader.Text = GuildDeclareCityInfo.LeaderOf(city);
        // The color depends on the city's Reserve, not on the AllSoldiers number shown.
        Write(SoldierNum, Util.GetNumber(city.AllSoldiers), city.HasSoldiers(price));
        Write(Foots, Util.GetNumber(city.Provisions), city.HasProvisions(price));
        Write(WorldWarToken, $"{tokens}", tokens > 0);
        // The mask can appear while all three numbers are white, for example if the city is
        // already at war or doesn't border the target.
        Mask.Active = !canStart;

        static void Write(Label label, string text, bool suffices)
        {
            label.Text = text;
            label.Color = suffices ? Color.White : Verdict.BadColor;
        }
    }
}
