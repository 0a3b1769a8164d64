using NetMsg;
using Shareproto;

namespace Hufu.Pages.Siege;

/// <summary>Checks whether advisers lead the player's teams. A team that is led by an adviser doesn't take orders from the player.</summary>
internal static class Advisers
{
    public const string Changed = "START_COUNTRYWAR_AGENT";

    /// <summary>
    /// Runs an order, unless an adviser commands the selected team. In that case, offers to recall the adviser instead. If no team is selected, all
    /// of the player's teams are checked for advisers.
    /// </summary>
    public static void CheckIsAgent(Component page, Action order)
    {
        if (SelectedForce is { } force)
        {
            AskForJob(page, force, isLed => Decide(isLed ? [(uint)force.LegionIdOrTeamPos] : [], "LOC_UI_COUNTRYWAR_AGENT_ISDETAIL"));
            return;
        }

        page.Ask(MessageId.WorkAgentEventAllReq, new WorkAgentEventAllReq(), (WorkAgentEventAllAck jobs) => Decide(
            [.. jobs.Events.Where(static job => job.Type == WorkAgentType.WorldWar).Select(static job => job.Teamid)], "LOC_UI_COUNTRYWAR_AGENT_ISDETAIL_ONE"));

        void Decide(uint[] led, string question)
        {
            if (led.Length == 0)
                order();
            else
                MenuHelper.Confirm(Util.Fill(question, Util.Listed(led.Select(static team => team + 1))), () => Recall(led));
        }

        void Recall(uint[] teams)
        {
            var request = new WorkAgentDeleteReq { Type = WorkAgentType.WorldWar, Teamid = { teams } };
            Menus.Ask(MessageId.WorkAgentDeleteReq, request, static () => Menus.sendEvent(Changed));
        }
    }

    /// <summary>Asks the server whether an adviser leads a force.</summary>
    /// <param name="told">Called with true if an adviser leads the force.</param>
    public static void AskForJob(Component asker, WorldWarSceneMyForce force, Action<bool> told) => asker.Ask(
        MessageId.WorkAgentEventOneReq,
        new WorkAgentEventOneReq { Type = WorkAgentType.WorldWar, Teamid = (uint)force.LegionIdOrTeamPos },
        (WorkAgentEvent job) => told(job.Worldwar != null));
}
