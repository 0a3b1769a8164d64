/*
 * Writes a player's details into the labels and requests the portrait, which arrives through a
 * callback. The row remembers the player shown last, for the click on the portrait and to
 * recognise a portrait that comes too late.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Friends;

/// <summary>Information about another player, shared by all lists of the friends page. A click on the portrait opens the player's card.</summary>
public sealed class RulerRow : Widget
{
    public Image Icon;
    public Label Name;
    public Label Level;
    public Label Force;
    public Label Title;
    public Label Union;

    private FriendInfo ruler;

    public void Show(FriendInfo info)
    {
        ruler = info;
        ResourceManager.getPlayerIcon((int)info.Icon, icon =>
        {
            // If the row shows A and then B, A's late portrait is dropped because ruler is B by
            // then. Alive covers an image that is gone before the callback runs.
            if (ruler == info)
                Icon.Alive()?.Texture = icon;
        });
        Name.Text = Util.GetNickName(info.Name);
        Level.SetNumber(info.Level);
        Force.Text = Util.sGetForceName(info.Force, withColor: true);
        Title.Text = info.Rank > 0 ? Util.OfficeName(info.Rank, info.Title) : "";
        Union.Text = Wording.Value(Util._T("LOC_UI_COMMON_LEGION"), info.GuildId != 0 ? info.GuildName : Util._T("LOC_UI_FRIENDENTRYUI_NOT_JOIN"));
    }

    protected override void OnWake()
    {
        base.OnWake();
        // Reads ruler at the click, so one handler serves each player the row shows later.
        Events.Of(Icon).Click.Set(() => MenuHelper.ShowPlayerOperationPage(ruler.UserId));
    }
}
