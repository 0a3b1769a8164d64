using System.Globalization;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Core;

/// <content>Jobs that advisers do with the player's teams, and what stands in the way of other plans for these teams.</content>
public static partial class Util
{
    private const uint FinishNow = 1;

    /// <summary>Asks for all jobs anew; the callback comes when they are here.</summary>
    public static void GetAllTeamAgent(Action? callBack) => AskForJobs(jobs =>
    {
        PlayerData.Instance.OnWorkAgentDataAck(jobs);
        callBack?.Invoke();
    });

    /// <summary>A job is done and its award waits. Those in world wars have none.</summary>
    public static bool AgentIsCanGetAward() =>
        PlayerData.Instance.AgentData.Exists(static job => job is { Status: WorkAgentStatus.Finished, Type: not WorkAgentType.WorldWar });

    /// <summary>Goes on if the team has no job; else offers to end it, and the player begins again.</summary>
    public static void CheckTeamIsAgent(int teamIndex, Action callBack) => AskForJobs(jobs =>
    {
        if (JobOf(teamIndex, jobs.Events) is not { } job)
            callBack();
        else
            MenuHelper.ShowMessageBoxConfirmPage(_T("LOC_UI_COUNTRYWAR_AGENT_ISDETAIL"), isYes =>
            {
                if (isYes)
                    QuickFinishAgent(teamIndex, KindOf(job), null);
            });
    });

    /// <summary>Goes on unless the team has a job of another kind, and says so if it has.</summary>
    public static void CheckTeamIsOtherAgent(int teamIndex, WorkAgentType type, Action callBack) => AskForJobs(jobs =>
    {
        if (JobOf(teamIndex, jobs.Events) is not { } job || KindOf(job) is WorkAgentType.Quest || KindOf(job) == type)
            callBack();
        else
            MenuHelper.ShowChatTooFastIndicator(Fill("LOC_UI_COUNTRYWAR_AGENT_TASKING_NOW", _T(KindOf(job) switch
            {
                WorkAgentType.Gather => "LOC_UI_COUNTRYWAR_AGENT_TASKING_GATHER_CAIJI",
                WorkAgentType.AgBorder => "LOC_UI_COUNTRYWAR_AGENT_BORDER_PANEL_UI_TITTLE",
                _ => "LOC_UI_COUNTRYWAR_AGENT_COUNTRYWAR_WAR",
            })));
    });

    /// <summary>Goes on unless the team has gathered and its award waits; else offers to open the page where it is taken.</summary>
    public static void CheckIsAgentGather(uint teamIndex, Action callBack) =>
        AskWhileWaiting(MessageId.WorkAgentEventOneReq, new WorkAgentEventOneReq { Type = WorkAgentType.Gather, Teamid = teamIndex }, answer =>
        {
            if (answer.GetData<WorkAgentEvent>() is not { Gather: { } gather, Status: not WorkAgentStatus.Doing })
                callBack();
            else
                MenuHelper.ShowMessageBoxConfirmPage(_T("LOC_UI_COUNTRYWAR_AGENT_AWARD_NOGET"), isYes =>
                {
                    if (isYes)
                        MenuManager.Instance.showPage(PAGE_MILITARY_AGENT_GATHER_DETAIL_UI, new GatherAgentDataWrapper([(int)teamIndex], gather.Resuid));
                });
        });

    /// <summary>Ends the job of a team.</summary>
    public static void QuickFinishAgent(int teamIndex, WorkAgentType type, Action? callBack)
    {
        if (type == WorkAgentType.WorldWar)
            AskWhileWaiting(MessageId.WorkAgentDeleteReq, new WorkAgentDeleteReq { Teamid = { (uint)teamIndex }, Type = type }, _ => callBack?.Invoke());
        else
            AskWhileWaiting(
                MessageId.WorkAgentQuickFinishReq,
                new WorkAgentQuickFinishReq { Dotype = FinishNow, Teamid = (uint)teamIndex, Type = type },
                _ => callBack?.Invoke());
    }

    /// <summary>Some job takes the field.</summary>
    public static bool FieldIsAgent(int fieldPos) => PlayerData.Instance.AgentData.Exists(job => job.FieldPos() == fieldPos);

    /// <summary>The field chosen for a type of job; 0 for none.</summary>
    public static int FieldAgentPos(WorkAgentType type) => PlayerData.Instance.AgentFieldUseData.GetValueOrDefault(type);

    public static void FieldAgentAdd(WorkAgentType type, int pos) => PlayerData.Instance.AgentFieldUseData[type] = pos;

    /// <summary>Chooses a field for a type of job and takes it from another type; false if a job of that type runs there.</summary>
    public static bool ChangeAgentField(WorkAgentType type, int pos)
    {
        var fields = PlayerData.Instance.AgentFieldUseData;
        foreach (var (other, field) in fields.ToList())
        {
            if (field != pos || other == type)
                continue;
            if (FieldIsAgent(pos))
                return false;
            fields.Remove(other);
        }

        FieldAgentAdd(type, pos);
        return true;
    }

    /// <summary>The adviser who does a type of job; null for none.</summary>
    public static WorkAgentHeroData? GetAgencyData(WorkAgentType type)
    {
        var player = PlayerData.Instance;
        var field = player.AgentData.FindLast(job => job.Type == type)?.FieldPos() is > 0 and var taken ? taken : FieldAgentPos(type);
        return player.FieldData.FindLast(item => item.Pos == field) is { } item ? WorkAgentHeroTable.Instance.findByClass((int)item.Heroclass) : null;
    }

    /// <summary>What an adviser is good for, a line for each bonus.</summary>
    public static string[] GetAgentDesc(int heroClassId)
    {
        if (WorkAgentHeroTable.Instance.findByClass(heroClassId) is not { } adviser)
            return [];
        return [.. adviser.AgentBuff.Zip(adviser.AgentDesc, static (buff, text) => buff == 0 ? _T(text) : Fill(text, BonusText(buff)))];
    }

    /// <summary>The job of a team, apart from quests.</summary>
    internal static WorkAgentEvent? JobOf(int teamIndex) => JobOf(teamIndex, PlayerData.Instance?.AgentData ?? []);

    private static WorkAgentEvent? JobOf(int teamIndex, IEnumerable<WorkAgentEvent> jobs) => jobs.FirstOrDefault(job =>
        job.Teamid == teamIndex && job.Type != WorkAgentType.Quest && job is not { Gather: null, Border: null, Worldwar: null });

    private static void AskForJobs(Action<WorkAgentEventAllAck> callBack) =>
        AskWhileWaiting(MessageId.WorkAgentEventAllReq, new WorkAgentEventAllReq(), answer => callBack(answer.GetData<WorkAgentEventAllAck>()!));

    /// <summary>What the job is, by what it names.</summary>
    private static WorkAgentType KindOf(WorkAgentEvent job) => job switch
    {
        { Gather.Resuid: not 0 } => WorkAgentType.Gather,
        { Border.Cityid: not 0 } => WorkAgentType.AgBorder,
        { Quest.Govnum: not 0 } or { Quest.Milnum: not 0 } => WorkAgentType.Quest,
        _ => WorkAgentType.WorldWar,
    };

    private static string BonusText(int buffId)
    {
        if (EffectBuffTable.Instance.findById(buffId)?.effects is not [var text, ..])
            return "";
        var effect = BuffEffect.Parse(text);
        var name = EffectEffectTable.Instance.findByID(effect.Id) is { } row ? _T(row.Name) : "";
        var bonus = effect.Percent != 0 ? GetPercentageByValue(effect.Percent) : "+" + effect.Addition.ToString(CultureInfo.InvariantCulture);
        return name + bonus;
    }
}
