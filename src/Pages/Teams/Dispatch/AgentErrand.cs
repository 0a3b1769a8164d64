using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Teams;

/// <summary>The job with which an adviser would take the chosen teams to their target, in place of the player.</summary>
/// <param name="Page">Where its details are set.</param>
internal sealed record AgentErrand(WorkAgentType Type, string Page, Func<List<int>, object> DataFor)
{
    /// <summary>The player has a hero who could advise his country.</summary>
    public static bool HasCandidate => WorkAgentHeroTable.Instance.some(static adviser =>
        adviser.Force.Contains(Player.ForceId) && Player.Heroes.Any(hero => hero.BaseHeroData.Class == adviser.HeroClassID));

    /// <summary>Null for a target to which advisers don't go.</summary>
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

    /// <summary>True when the player has an adviser; else he is told what is missing.</summary>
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

    /// <summary>Opens the job's page; first the player chooses a field for it, if it has none.</summary>
    public void Open(List<int> teams)
    {
        if (Util.FieldAgentPos(Type) != 0)
            Show();
        else
            MenuManager.Instance.showPage(PAGE_MILITARY_AGENCY_FIELD, new MenuHelper.MilitaryFieldWrapper(Type, Show));

        void Show() => MenuManager.Instance.showPage(Page, DataFor(teams));
    }
}
