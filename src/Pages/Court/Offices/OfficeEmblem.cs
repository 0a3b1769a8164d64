using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Court;

/// <summary>Shows the picture of an office, with an emblem for its kind.</summary>
public sealed class OfficeEmblem : Component
{
    public Sprite Picture;

    /// <summary>The emblem for the kind of office, such as civil or military. The page about ranks provides the emblem's texture.</summary>
    public Image Background;

    public void Show(TitleTitleData? office)
    {
        var query = new Const.CityTitleRankGetData(office?.TitleType ?? TitleType.INVALID);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CITY_CITY_HALL_TITLE_RANK_GET_DATA, query);
        Picture.SpriteName = office == null ? "" : $"Office_{office.ID}";
        Background.Texture = query.retIcon?.Texture;
        Background.Enabled = Background.Texture != null;
    }
}
