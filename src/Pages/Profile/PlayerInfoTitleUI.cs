/*
 * Reads the title and country from the Player state when the page is prepared; an id without a
 * table row gives an empty text or sprite name.
 */
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Profile;

/// <summary>Shows the player's title below the emblem of their country.</summary>
public sealed class PlayerInfoTitleUI : PopupPage
{
    public Node ColliderObject;
    public Label TitleName;
    public Sprite ForceName;

    protected override void _init_() => LeaveBy(ColliderObject);

    protected override void _prepare_()
    {
        TitleName.Text = RulerSheet.TitleName(Player.TitleId);
        ForceName.SpriteName = ForceForceTable.Instance.findById(Player.ForceId)?.IconBig ?? "";
    }
}
