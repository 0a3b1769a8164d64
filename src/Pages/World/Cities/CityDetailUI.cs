/*
 * Presents the facts of the city whose id is in InitialData. _prepare_ shows the data at hand and
 * asks WorldData for the city, whose callback shows it again; an arrival at a city or a change of
 * the wars does the same. They all run Show, which rewrites the page and picks the buttons that
 * apply. Riding and opening the records close the page first, while the offer to move the camp
 * receives Leave as an argument.
 */
using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.World;

/// <summary>The details of one city, with buttons to ride to the city or to move the camp there.</summary>
public sealed class CityDetailUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public Label Title;

    /// <summary>Picture of the city's interior.</summary>
    public Image View;

    public Sprite Seal;
    public Label Rank;
    public Label Lord;
    public Image LordFace;
    public Label Governor;
    public Image GovernorFace;
    public Label Guild;
    public Label People;
    public Label Farming;
    public Label Trade;
    public Label Arms;
    public Label Loyalty;
    public ProgressBar Walls;
    public Label WallsLabel;

    /// <summary>Shown above the picture while the city is at war.</summary>
    public CityWar War;

    public Grid Buttons;
    public Button GoButton;
    public Button MoveButton;
    public Button RecordsButton;

    private int CityId => ((MenuHelper.DataWrapper<int>)InitialData!).Item1;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        GoButton.Click.Set(Go);
        MoveButton.Click.Set(() => CampMoving.Offer(this, CityId, CampMoving.Payment.Contribution, Leave));
        Door.To(RecordsButton, PAGE_CITY_INFO, OpenRecords);
    }

    protected override void _prepare_()
    {
        Show();
        WorldData.Instance.GetCity(CityId, _ => Show());
    }

    protected override void Follow(Following on)
    {
        // An arrival can change Player.CurrentCityId, which decides whether the button for riding
        // is shown.
        on.Hear(WorldEventType.WORLD_EVENT_REACH_CITY, _ => Show());
        on.Hear(WorldData.Instance.OnWorldWarChanged, Show);
    }

    private void Show()
    {
        // The callback from _prepare_ can come when the page is already gone. The first two checks
        // must stand before CityId, which can't be read without InitialData. If the city isn't
        // known, the page keeps its earlier contents.
        if (IsDestroyed || InitialData == null || WorldData.Instance.GetCity(CityId, ignoreTime: true) is not { } city)
            return;
        Title.Text = Util.CityName(CityId);
        View.Texture = TownViews.Of(city);
        Seal.SpriteName = ForceLook.Seal(city.Force);
        Rank.Text = CityFacts.Rank(city);
        Lord.Text = CityFacts.Lord(city);
        Governor.Text = CityFacts.Governor(city);
        ShowFace(GovernorFace, city.Governor);

        // If the lord is also the governor, show them only once.
        var lord = CityFacts.LordClass(city);
        // A class of 0 means nobody here; LordClass also returns it if the city's country has no
        // table row. ShowFace hides the portrait of a class that it can't find.
        ShowFace(LordFace, lord == city.Governor ? 0 : lord);
        Guild.Text = CityFacts.Guild(city);
        People.Text = Util.GetNumber(city.Population);
        Loyalty.Text = Util.GetNumber(city.Loyalty);
        Farming.Text = Util.GetNumber(city.AgricultureDevelopment);
        Trade.Text = Util.GetNumber(city.BusinessDevelopment);
        Arms.Text = Util.GetNumber(city.MilitaryDevelopment);
        // The cast applies before the division, so 300 of 1200 gives 0.25 and not 0. Math.Max
        // keeps the divisor at 1 or more, because 0 of 0 would otherwise give NaN.
        Walls.Value = (float)city.Durability / Math.Max(1, city.MaxDurability);
        WallsLabel.Text = $"{city.Durability}/{city.MaxDurability}";
        War.Show(CityId);
        GoButton.Node.Active = Player.CurrentCityId != CityId;
        // The camp can only move to a city of the player's own country, and not to the city where
        // it already is.
        MoveButton.Node.Active = city.Force == Player.ForceId && Player.CampCityId != CityId;
        // Has to follow the changes to Active above, so that the grid arranges the buttons that
        // are shown now.
        Buttons.Reposition();
    }

    /// <summary>Shows the portrait of the city's lord or governor. If the city has none, hides the portrait and its frame.</summary>
    private static void ShowFace(Image face, int heroClass)
    {
        var isHeld = HeroHeroClassTable.Instance.findById(heroClass) != null;
        face.Node.Parent!.Active = isHeld;
        if (isHeld)
            face.Texture = ResourceManager.getHeroIconByClass(heroClass);
    }

    private void Go()
    {
        var city = CityId;
        Leave();
        MenuManager.Instance.hidePage(PAGE_WORLD_MAP);
        Util.GotoCity(city);
    }

    private void OpenRecords()
    {
        Leave();
        MenuManager.Instance.showPage(PAGE_CITY_INFO, CityId);
    }
}
