using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>
/// A row in the list of members who hold a guild post. The player selects the member who loses the post, so that another member can get it.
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
