/*
 * Fills one row of the list in GuildApplicationListUI, which passes in what the agree button does;
 * a click on the row itself opens the menu for that player.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>A player who wants to join the guild.</summary>
public sealed class GuildApplication : Component
{
    public Image Icon;
    public Label Name;
    public Label Level;
    public Label Title;
    public Button AgreeButton;

    public void Show(FriendInfo applicant, Action agree)
    {
        // The picture comes through a callback, so the icon is checked again before it is used.
        ResourceManager.getPlayerIcon((int)applicant.Icon, picture => Icon.Alive()?.Texture = picture);
        Name.Text = Util.GetNickName(applicant.Name);
        Level.Text = Wording.Level((int)applicant.Level);
        // A title that the table doesn't contain leaves the label empty.
        Title.Text = TitleTitleTable.Instance.findById((int)applicant.Title) is { } title ? Util._T(title.TitleName) : "";
        AgreeButton.Click.Set(agree);
        Events.Of(Node).Click.Set(() => MenuHelper.ShowPlayerOperationPage(applicant.UserId));
    }
}
