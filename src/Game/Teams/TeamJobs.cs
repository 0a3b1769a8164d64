using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Util;

namespace Hufu.Game.Core;

/// <summary>Functions for the jobs that advisers give to the player's teams, for example to gather resources.</summary>
public static class TeamJobs
{
    private const uint FinishNow = 1;

    extension(Util)
    {
        /// <summary>
        /// Requests and stores the jobs that advisers have given to the player's teams, and then calls <paramref name="callBack"/>.
        /// </summary>
        public static void GetAllTeamAgent(Action? callBack) => AskForJobs(jobs =>
        {
            Player.OnWorkAgentDataAck(jobs);
            callBack?.Invoke();
        });

        /// <summary>
        /// Calls <paramref name="callBack"/> only if the team has no job. If the team has a job, asks the player whether to end the job. A yes ends
        /// the job, but doesn't call <paramref name="callBack"/>. The player must then repeat the original command.
        /// </summary>
        public static void CheckTeamIsAgent(int teamIndex, Action callBack) => AskForJobs(jobs =>
        {
            if (JobOf(teamIndex, jobs.Events) is not { } job)
                callBack();
            else
                MenuHelper.Confirm(_T("LOC_UI_COUNTRYWAR_AGENT_ISDETAIL"), () => QuickFinishAgent(teamIndex, KindOf(job), null));
        });

        /// <summary>
        /// Calls <paramref name="callBack"/> if the team has no job, or if its job is of the given type. Otherwise shows a message that the team is
        /// busy. Quests don't count as jobs here.
        /// </summary>
        public static void CheckTeamIsOtherAgent(int teamIndex, WorkAgentType type, Action callBack) => AskForJobs(jobs =>
        {
            if (JobOf(teamIndex, jobs.Events) is not { } job || KindOf(job) is WorkAgentType.Quest || KindOf(job) == type)
            {
                callBack();
            }
            else
            {
                Tip.Say("LOC_UI_COUNTRYWAR_AGENT_TASKING_NOW", _T(KindOf(job) switch
                {
                    WorkAgentType.Gather => "LOC_UI_COUNTRYWAR_AGENT_TASKING_GATHER_CAIJI",
                    WorkAgentType.AgBorder => "LOC_UI_COUNTRYWAR_AGENT_BORDER_PANEL_UI_TITTLE",
                    _ => "LOC_UI_COUNTRYWAR_AGENT_COUNTRYWAR_WAR",
                }));
            }
        });

        /// <summary>
        /// If the team has an award from gathering that the player hasn't taken yet, offers to open the page with the award. Otherwise calls
        /// <paramref name="callBack"/>.
        /// </summary>
        public static void CheckIsAgentGather(uint teamIndex, Action callBack) =>
            Util.AskWhileWaiting(MessageId.WorkAgentEventOneReq, new WorkAgentEventOneReq { Type = WorkAgentType.Gather, Teamid = teamIndex }, answer =>
            {
                if (answer.GetData<WorkAgentEvent>() is not { Gather: { } gather, Status: not WorkAgentStatus.Doing })
                {
                    callBack();
                }
                else
                {
                    MenuHelper.Confirm(_T("LOC_UI_COUNTRYWAR_AGENT_AWARD_NOGET"), () =>
                        MenuManager.Instance.showPage(PAGE_MILITARY_AGENT_GATHER_DETAIL_UI, new GatherAgentDataWrapper([(int)teamIndex], gather.Resuid)));
                }
            });

        /// <summary>Ends the job that an adviser has given to a team. The player gets the awards that the team has earned so far.</summary>
        public static void QuickFinishAgent(int teamIndex, WorkAgentType type, Action? callBack)
        {
            if (type == WorkAgentType.WorldWar)
            {
                Util.AskWhileWaiting(MessageId.WorkAgentDeleteReq, new WorkAgentDeleteReq { Teamid = { (uint)teamIndex }, Type = type }, _ => callBack?.Invoke());
            }
            else
            {
                Util.AskWhileWaiting(
                    MessageId.WorkAgentQuickFinishReq,
                    new WorkAgentQuickFinishReq { Dotype = FinishNow, Teamid = (uint)teamIndex, Type = type },
                    _ => callBack?.Invoke());
            }
        }
    }

    private static void AskForJobs(Action<WorkAgentEventAllAck> callBack) =>
        Util.AskWhileWaiting(MessageId.WorkAgentEventAllReq, new WorkAgentEventAllReq(), answer => callBack(answer.GetData<WorkAgentEventAllAck>()!));

    /// <summary>Returns the type of a job, which is determined by the data it contains.</summary>
    private static WorkAgentType KindOf(WorkAgentEvent job) => job switch
    {
        { Gather.Resuid: not 0 } => WorkAgentType.Gather,
        { Border.Cityid: not 0 } => WorkAgentType.AgBorder,
        { Quest.Govnum: not 0 } or { Quest.Milnum: not 0 } => WorkAgentType.Quest,
        _ => WorkAgentType.WorldWar,
    };
}
