/*
 * Fills one row of the member list. GuildMemberListUI calls Show again for the rows when the
 * selection changes, so the row keeps no state and works out its marks from the chosen id each
 * time.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Guild;

public sealed class GuildMemberListMember : Component
{
    public Image Icon;
    public Label MemberName;
    public Label MemberLevel;
    public Label MemberTitle;
    public Label MemberPosition;
    public Label MemberGuildMoney;
    public Label MemberOnlineInfo;
    public Node SelectedObject;

    /// <summary>Marks the player's own row.</summary>
    public Node Myself;

    public void Show(GuildMemberInfo member, uint chosen, Action<GuildMemberInfo> choose)
    {
        var info = member.Info;
        ResourceManager.getPlayerIcon((int)info.Icon, picture => Icon.Alive()?.Texture = picture);
        MemberName.Text = Util.GetNickName(info.Name);
        MemberLevel.Text = $"{info.Level}";
        MemberTitle.Text = TitleTitleTable.Instance.findById((int)info.Title) is { } title ? Util._T(title.TitleName) : "";
        MemberPosition.Text = Util.GetTitle((int)member.GuildTitle);
        MemberGuildMoney.Text = $"{member.WeekContribution}";
        // A last logout later than the last login means that the member is away.
        var away = info.LastOnlineTs < info.LastOfflineTs;
        // For a logout at 940 and a current time of 1000, the label gets the duration 60. Max
        // turns a negative result into 0, which occurs if this clock is behind the logout time.
        MemberOnlineInfo.Text = away
            ? Util._T("LOC_GUILD_MEMBER_OFFLINE") + Util.ConvertToBigTime((int)Math.Max(0, Util.UnixNow - info.LastOfflineTs))
            : Util._T("LOC_GUILD_MEMBER_ONLINE");
        MemberOnlineInfo.Color = away ? Color.White : Verdict.GoodColor;
        SelectedObject.Active = info.UserId == chosen;
        Myself.Active = info.UserId == Player.PlayerId;
        // Passes on the whole member, because the list needs the post as well as the id to choose
        // the menu's actions.
        Events.Of(Node).Click.Set(() => choose(member));
    }
}
