using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Teams;

/// <summary>A task that an adviser carries out with the selected teams, so that the player doesn't have to lead them.</summary>
/// <param name="Page">The page with the settings of the task.</param>
internal sealed record AgentErrand(WorkAgentType Type, string Page, Func<List<int>, object> DataFor)
{
    /// <summary>Whether one of the player's heroes can become an adviser. Each country only allows certain heroes as advisers.</summary>
    public static bool HasCandidate => WorkAgentHeroTable.Instance.some(static adviser =>
        adviser.Force.Contains(Player.ForceId) && Player.Heroes.Any(hero => hero.BaseHeroData.Class == adviser.HeroClassID));

    /// <summary>Returns the task for a target, or null if advisers can't be sent there.</summary>
    public static AgentErrand? For(MenuHelper.PlayerResourceChooseDataWrapper target) => target switch
    {
        { PageName: PAGE_MILITARYGUIDE } =>
            new(WorkAgentType.Gather, PAGE_MILITARY_AGENT_GATHER_DETAIL_UI, teams => new GatherAgentDataWrapper(teams, (ulong)target.ResType) { isCity = true }),
        { PageName: PAGE_FORCE_RESOURCE, isDefence: false } =>
            new(WorkAgentType.Gather, PAGE_MILITARY_AGENT_GATHER_DETAIL_UI, teams => new GatherAgentDataWrapper(teams, target.Id)),
        { PageName: PAGE_CITY_OPERATION, isDefence: false } =>
            new(WorkAgentType.AgBorder, PAGE_MILITARY_AGENT_BORDER_DETAIL_UI, teams => new MenuHelper.BorderAgentDataWrapper(teams, (int)target.Id, false, teams[0])),
        _ => null,
    };

    /// <summary>
    /// Returns whether the player has chosen an adviser. If not, offers to open the page for choosing one, or says that none of the player's heroes
    /// can be an adviser.
    /// </summary>
    public static bool CheckAdviser()
    {
        if (Tip.Refuses(HasCandidate ? null : "LOC_UI_MILITARY_NO_GET_NOW"))
            return false;
        if (!Player.IsHaveAgent)
        {
            MenuHelper.Confirm(Util._T("LOC_UI_MILITARY_NEED_SET_MILITARY"), static () =>
                MenuManager.Instance.showPage(PAGE_MILITARYGUIDE));
        }

        return Player.IsHaveAgent;
    }

    /// <summary>
    /// Opens the page with the settings of this task. If no adviser is responsible for this type of task yet, the player must choose one first.
    /// </summary>
    public void Open(List<int> teams)
    {
        if (Util.FieldAgentPos(Type) != 0)
            Show();
        else
            MenuManager.Instance.showPage(PAGE_MILITARY_AGENCY_FIELD, new MenuHelper.MilitaryFieldWrapper(Type, Show));

        void Show() => MenuManager.Instance.showPage(Page, DataFor(teams));
    }
}
