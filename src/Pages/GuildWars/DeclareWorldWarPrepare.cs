using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.GuildWars;

/// <summary>
/// A city from which the army could march to a new war. The player can't choose a city that has too few soldiers or provisions, or for which the
/// guild has no war token.
/// </summary>
public sealed class DeclareWorldWarPrepare : Component
{
    public Label CityName;
    public Label Soldiers;
    public Label Provisions;
    public Label WorldWarPrepare;
    public Button ChooseButton;
    public Node Selected;
    public Node NotEnough;

    public int CityId { get; private set; }

    public void Show(LocalCityData city, int tokens, bool isChosen)
    {
        CityId = city.BaseCityData!.ID;
        CityName.Text = Util.CityName(CityId);
        Soldiers.Text = Util.GetNumber(city.Reserve);
        Provisions.Text = Util.GetNumber(city.Provisions);
        WorldWarPrepare.Text = Util.Fill("LOC_UI_DECLAREWARCHOOSEUI_HAVE_SOMETHIND", tokens);
        var suffices = tokens > 0 && WarPrice.Of(city) is { } price && city.HasSoldiers(price) && city.HasProvisions(price);
        Selected.Active = isChosen;
        ChooseButton.Node.Active = !isChosen && suffices;
        NotEnough.Active = !isChosen && !suffices;
    }
}
