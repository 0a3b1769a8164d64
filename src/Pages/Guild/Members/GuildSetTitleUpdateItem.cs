using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>
/// A row of the list in which the player selects who has to give up a guild post. The list appears when all places for this post are taken.
/// </summary>
public sealed class GuildSetTitleUpdateItem : Component
{
    public Image Icon;
    public Label Name;
    public Label Level;
    public Label WeekContribution;
    public Button Select;

    public void Show(GuildMemberInfo holder, Action select)
    {
        ResourceManager.getPlayerIcon((int)holder.Info.Icon, picture => Icon.Alive()?.Texture = picture);
        Name.Text = Util.GetNickName(holder.Info.Name);
        Level.Text = Wording.Level((int)holder.Info.Level);
        WeekContribution.Text = $"{holder.WeekContribution}";
        Select.Click.Set(select);
    }
}
