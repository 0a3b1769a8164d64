/*
 * Fills the header of the city info page in two steps. initCityInfo takes what the static table
 * row knows and puts dashes or hidden images everywhere else; UpdateCityInfo later overwrites
 * these with the city's record. Calling initCityInfo first clears what a previously shown city
 * left behind. Both share ShowHeroes and ShowForce, so an empty header and a filled one follow the
 * same rules.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>The part of the city info page that is visible on all tabs: the city's owner, population and soldiers.</summary>
public sealed class CityInfoHead : Component
{
    public Image View;
    public Label CityNameLabel;
    public Label CityTypeLabel;
    public Label CityStateLabel;
    public Image GovernorIcon;
    public Label GovernorNameLabel;
    public Sprite ForceName;
    public Sprite ForceIcon;
    public Label HeroNumberLabel;

    /// <summary>Portraits of the heroes in the city. There are as many images as a city can have heroes; unused ones are hidden.</summary>
    public Image[] HeroFaces;

    public Label PopulationLabel;
    public Label LoyaltyLabel;
    public Label DurabilityLabel;
    public Label SoldierLabel;
    public Label WoundedLabel;

    /// <summary>The number of soldiers of each kind.</summary>
    public Label[] SoldierLabels;

    public void initCityInfo(WorldCityCityData row)
    {
        View.Texture = TownViews.Of(row, CityBuildingType.STREET);
        CityNameLabel.Text = Util._T(row.LocName);
        CityTypeLabel.Text = row.CityType switch
        {
            CityType.CAPITAL => Util._T("LOC_UI_CITY_TYPE_CAPITAL"),
            CityType.NORMAL => Util._T("LOC_UI_CITY_TYPE_NORMAL"),
            CityType.PASS => Util._T("LOC_UI_CITY_TYPE_PASS"),
            _ => CityInfoUI.Unknown,
        };
        // Lists the labels whose values only the record can supply. The soldier labels are spread
        // into the list, so it follows however many the layout has. A new label of this sort
        // belongs here too, or it keeps the previous city's value until the record arrives.
        Label[] told = [CityStateLabel, GovernorNameLabel, HeroNumberLabel, PopulationLabel, LoyaltyLabel, DurabilityLabel, SoldierLabel, WoundedLabel, .. SoldierLabels];
        Array.ForEach(told, static label => label.Text = CityInfoUI.Unknown);
        GovernorIcon.Node.Active = false;
        ShowHeroes([]);
        ShowForce(0);
    }

    public void UpdateCityInfo(LocalCityData city)
    {
        var governor = city.GovernorRow;
        View.Texture = TownViews.Of(city);
        CityStateLabel.Text = city.StateText;
        GovernorNameLabel.Text = Util._T(governor?.Name1 ?? "LOC_UI_COMMON_NONE");
        GovernorIcon.Texture = governor == null ? null : ResourceManager.getHeroIconByClass(governor.ID);
        GovernorIcon.Node.Active = governor != null;
        // The second number is the count of portrait images, which serves as the city's capacity:
        // 3 heroes and 10 images give "3/10".
        HeroNumberLabel.Text = $"{city.Heroes.Count}/{HeroFaces.Length}";
        PopulationLabel.Text = Util.GetNumber(city.Population);
        LoyaltyLabel.Text = $"{city.Loyalty}";
        DurabilityLabel.Text = $"{city.Durability}";
        SoldierLabel.Text = Util.GetNumber(city.AllSoldiers);
        WoundedLabel.Text = $"{city.Wounded}";
        // The position of a label is also the index of the soldier kind, so the order in the
        // layout must match city.Soldiers, which needs an entry for each label.
        foreach (var (kind, label) in SoldierLabels.Index())
            label.Text = $"{city.Soldiers[kind]}";
        ShowHeroes(city.Heroes);
        ShowForce(city.Force);
    }

    private void ShowHeroes(List<int> heroes)
    {
        foreach (var (place, face) in HeroFaces.Index())
        {
            // With 3 heroes and 10 images, places 0 to 2 get portraits and places 3 to 9 get null
            // and are hidden. A hero whose icon is missing is hidden as well, and heroes beyond
            // the last image are not drawn.
            face.Texture = place < heroes.Count ? ResourceManager.getHeroIconByClass(heroes[place]) : null;
            face.Node.Active = face.Texture != null;
        }
    }

    private void ShowForce(int force)
    {
        ForceName.Color = ForceLook.Tint(force);
        ForceIcon.SpriteName = ForceLook.Seal(force);
    }
}
