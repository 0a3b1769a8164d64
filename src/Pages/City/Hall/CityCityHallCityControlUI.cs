using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>
/// Shows either the guilds' shares of a city or the awards for these shares. Both lists are always empty, because the servers send no data for them.
/// </summary>
public sealed class CityCityHallCityControlUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public Image BackgroundTexture;
    public Label CityNameLabel;

    protected override void _init_() => LeaveBy(ColliderObject, CloseButton.Node);

    protected override void _prepare_()
    {
        CityNameLabel.Text = CurrentCity.Name;
        BackgroundTexture.Texture = ResourceManager.getPaintBackground(PaintBG.BATTLE_WIN);
    }
}
