/*
 * Shows the applicants from the reply passed in as InitialData and sends the player's decisions
 * about them. Decide serves the row buttons as well as the buttons for all applicants, then
 * removes the settled ones from the local list and draws it again without another query. Other
 * pages learn of changes through events and the shared guild data.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Guild;

/// <summary>The players who want to join the guild. The guild's leader can also choose that new applicants are accepted automatically.</summary>
public sealed class GuildApplicationListUI : GuildPage
{
    public Node BoxColliderButton;
    public Button CloseButton;
    public Button ClearButton;
    public Button AllAgreeApplyButton;
    public Node AutoControl;
    public Toggle AutomaticAgreeApplyButton;
    public Node EmptyObject;
    public UIBetterWrapContent ApplicationWrapContent;

    private List<FriendInfo> applicants = [];

    protected override void _init_()
    {
        LeaveBy(BoxColliderButton, CloseButton.Node);
        ClearButton.Click.Set(() => Decide(GuildApplyListOpType.EnumGuildApplyListOpTypeClear));
        AllAgreeApplyButton.Click.Set(() => Decide(GuildApplyListOpType.EnumGuildApplyListOpTypeAgreeAll));
        Events.Of(AutomaticAgreeApplyButton).Click.Set(SwitchAutomatic);
    }

    protected override void _prepare_()
    {
        // Cleared before the event, because GuildMemberListUI reads this flag when it hears the
        // event and then hides its red point.
        Guild.NewApplyState = false;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_MEMBER_NEW_APPLY);
        AutoControl.Active = IsLeader;
        AutomaticAgreeApplyButton.Value = Guild.LegionGuildInfo.isautoAccept;
        // Copied into a list of its own, since Decide removes entries. Without a reply the list is
        // empty.
        applicants = [.. (InitialData as SCGuildApplyListAck)?.ApplyList ?? []];
        ShowApplicants();
    }

    private void ShowApplicants()
    {
        EmptyObject.Active = applicants.Count == 0;
        ApplicationWrapContent.Show(applicants, (GuildApplication row, FriendInfo applicant) =>
            row.Show(applicant, () => Decide(GuildApplyListOpType.EnumGuildApplyListOpTypeAgree, applicant.UserId)));
    }

    /// <summary>
    /// An applicant of 0 stands for all: the two buttons for the whole list omit it and every row
    /// goes, while 17 removes only the player with the id 17.
    /// </summary>
    private void Decide(GuildApplyListOpType decision, uint applicant = 0) =>
        this.Ask(MessageId.CSGuildApplyOperateReq, new CSGuildApplyOperateReq { Type = decision, PlayerId = applicant }, () =>
        {
            applicants.RemoveAll(one => applicant == 0 || one.UserId == applicant);
            ShowApplicants();
        }, told: () =>
        {
            // Clearing the list adds no members. Other decisions can, so this event makes the
            // member list and the guild's data load again.
            if (decision != GuildApplyListOpType.EnumGuildApplyListOpTypeClear)
                MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_MEMBER_UI_REFRESH);
        });

    private void SwitchAutomatic()
    {
        // Derived from the stored setting, not from the toggle. Both take the new value only in
        // the callbacks of the request.
        var isOn = !Guild.LegionGuildInfo.isautoAccept;
        this.Ask(
            MessageId.CSGuildSetAutoAgreeReq,
            new CSGuildSetAutoAgreeReq { IsAutoAgree = isOn },
            () => AutomaticAgreeApplyButton.Value = isOn,
            told: () => Guild.LegionGuildInfo.isautoAccept = isOn);
    }
}
