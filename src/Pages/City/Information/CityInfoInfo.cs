/*
 * Shows a city's economy in two steps: initCityInfo sets the fixed texts and placeholders from the
 * table row, then UpdateCityInfo fills in the record's figures. Both the city info page and the
 * contribution page of the city hall drive it in this order, so a change here affects both.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>The first tab of the city info page: money and provisions, development, and specialties.</summary>
public sealed class CityInfoInfo : CityRecord
{
    public Label CityLevelLabel;
    public Label GuildLabel;
    public Label MoneyLabel;
    public Label MoneySpeedLabel;
    public Label ProvisionsLabel;
    public Label ProvisionsSpeedLabel;
    public Label RetiredHeroNumberLabel;
    public Label CaptivesHeroNumberLabel;
    public Label DescriptionLabel;
    public CityInfoDevelopment Business;
    public CityInfoDevelopment Agriculture;
    public CityInfoDevelopment Culture;
    public CityInfoDevelopment Military;
    public Grid SpecialtyGrid;
    public CityInfoSpecialty Specialty;

    private readonly List<CityInfoSpecialty> specialties = [];

    public override void initCityInfo(WorldCityCityData row)
    {
        // GuildLabel is left out on purpose, because it starts with the text for "none" instead of
        // dashes.
        Label[] told = [CityLevelLabel, MoneyLabel, MoneySpeedLabel, ProvisionsLabel, ProvisionsSpeedLabel, RetiredHeroNumberLabel, CaptivesHeroNumberLabel];
        foreach (var label in told)
            label.Text = CityInfoUI.Unknown;
        Array.ForEach([Business, Agriculture, Culture, Military], static field => field.Clear());
        GuildLabel.Text = Util._T("LOC_UI_COMMON_NONE");
        DescriptionLabel.Text = Util._T(row.LocDesc);
        // Specialties and description come from the table row alone, so UpdateCityInfo does not
        // touch them. The copies are kept in the specialties list, which lets a later call show
        // another city's items.
        specialties.ShowCopies(row.Specialties, Specialty, SpecialtyGrid, static (specialty, item) => specialty.Init(item));
    }

    public override void UpdateCityInfo(LocalCityData city)
    {
        CityLevelLabel.Text = Wording.Level(city.Level);
        GuildLabel.Text = city.GuildText;
        MoneyLabel.Text = Util.GetNumber(city.Money);
        MoneySpeedLabel.Text = Util.GetNumber(city.MoneyDelta);
        ProvisionsLabel.Text = Util.GetNumber(city.Provisions);
        ProvisionsSpeedLabel.Text = Util.GetNumber(city.ProvisionsDelta);

        // The game has no retired or captive heroes.
        RetiredHeroNumberLabel.Text = "0";
        CaptivesHeroNumberLabel.Text = "0";
        Business.Show(city.BusinessDevelopment);
        Agriculture.Show(city.AgricultureDevelopment);
        // Culture is read from the static city data, unlike the other three fields, and counts as
        // 0 points if that data is missing.
        Culture.Show(city.BaseCityData?.CultureDevelopment ?? 0);
        Military.Show(city.MilitaryDevelopment);
    }
}
