/*
 * Fills a popup with a background picture and a sentence naming the camp's new city and the
 * player's country, and closes it on a click on ColliderObj.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Camp;

/// <summary>Announces that the camp has moved to another city.</summary>
public sealed class ChangeCampCitySuccessUI : PopupPage
{
    public Node ColliderObj;
    public Image TextureBg;
    public Label DescLabel;

    protected override void _init_() => LeaveBy(ColliderObj);

    protected override void _prepare_()
    {
        TextureBg.Texture = ResourceManager.getTexture("s_UI_BackgroundTexture/GetResouce");
        // Both rows are needed for the sentence. If either is missing, the label keeps its
        // previous text.
        if (WorldCityCityTable.Instance.findById(Player.CampCityId) is { } city && ForceForceTable.Instance.findById(Player.ForceId) is { } force)
            DescLabel.Text = Util.Fill("LOC_UI_CHANGE_CAMP_CITY_SUCCESS", Util._T(city.LocName), Util._T(force.Name));
    }
}
