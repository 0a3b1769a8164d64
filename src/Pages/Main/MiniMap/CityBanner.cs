using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Main;

/// <summary>Shows the name of the current city: a banner when the player enters, and a title while they stay.</summary>
public sealed class CityBanner : Component
{
    private const float BannerSeconds = 3;

    public Node CityNameObj;
    public Label CityName;
    public Label Force;
    public Node SfxParentNode;

    public Node MapForceTitle;
    public Sprite CityForce;
    public Sprite ForceName;
    public Label CityForceName;

    private Node? effect;

    /// <summary>The city in which the player is. Null if its data isn't loaded yet; the data is then requested from the server.</summary>
    private static LocalCityData? City => WorldData.Instance.GetCity(Player.CurrentCityId, ignoreTime: true, isReq: true);

    internal void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_SHOW_CITYNAMESFX, ShowCityNameSfx);
        on.Hear(Const.UIEvents.EVENT_SHOW_FROCE, ShowCityForceName);
        on.Hear(Const.UIEvents.EVENT_HIDE_FROCE, () => MapForceTitle.Active = false);
    }

    private void ShowCityNameSfx()
    {
        if (City is not { BaseCityData: { } row } city)
            return;
        CityName.Text = Util._T(row.LocName);
        Force.Text = ForceLook.Name(city.Force) + Util._T("LOC_FORCE");
        if (effect == null)
            WorldUISfxHelper.CreateUISfxInChild(WorldUISfxHelper.UI_SFX_CITYNAMESFX, SfxParentNode, Node.GetInParents<Panel>(), ref effect);
        effect?.Active = true;
        CityNameObj.Active = true;
        UIAnimationController.Get(CityNameObj).play("city_banner", null);
        Timer.once(BannerSeconds, () => CityNameObj.Alive()?.Active = false);
    }

    private void ShowCityForceName()
    {
        if (City is not { } city)
            return;
        CityForce.Color = ForceLook.Tint(city.Force);
        ForceName.SpriteName = ForceLook.Seal(city.Force);
        CityForceName.Text = ForceLook.Name(city.Force)
            + (city.BaseCityData is { } row ? $"{Util._T("LOC_POINT")}{Util._T(row.LocName)} {Wording.Level(row.Level)}" : "");
        MapForceTitle.Active = true;
    }
}
