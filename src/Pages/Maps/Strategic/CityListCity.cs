using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.World;

namespace Hufu.Pages.Maps;

/// <summary>The name, level, country and governor of a city in the list of cities.</summary>
public sealed class CityListCity : Component
{
    private const string ChosenColor = "[ffe48d]";

    public Label CityName;
    public Label ForceName;
    public Label GovernorName;
    public Sprite CiytIcon;

    /// <summary>Frame that marks the city where the player's camp is. Only shown while the player chooses another city for the camp.</summary>
    public Node Kuang;

    public Node SelfTag;

    private LocalCityData city = new();

    public int CityId { get; private set; }

    public void InitCityData(int id, LocalCityData data, bool isMoveToCity)
    {
        CityId = id;
        city = data;
        CiytIcon.SpriteName = CitySign.SpriteOf(id, city);
        CiytIcon.Color = CitySign.TintOf(city.Force, isMoveToCity);
        Kuang.Active = isMoveToCity && id == Player.CampCityId;
    }

    public void ShowOrHide(bool isShow)
    {
        var color = isShow ? ChosenColor : "";
        CityName.Text = $"{color}{Util.CityName(CityId)} {Wording.Level(city.Level)}";
        ForceName.Text = color + ForceLook.Name(city.Force);
        GovernorName.Text = color + Util.sGetHeroNameByClass(city.Governor);
        SelfTag.Active = isShow;
    }
}
