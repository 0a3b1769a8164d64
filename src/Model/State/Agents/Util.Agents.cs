using System.Globalization;
using Hufu.Game.State;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.Core;

/// <content>Methods for the player's advisers and their jobs.</content>
public static partial class Util
{
    /// <summary>Returns whether the player can claim the award of an adviser's finished job. Jobs in world wars have no awards.</summary>
    public static bool AgentIsCanGetAward() =>
        Player.AgentData.Exists(static job => job is { Status: WorkAgentStatus.Finished, Type: not WorkAgentType.WorldWar });

    /// <summary>Returns whether the adviser in this seat has a job at the moment.</summary>
    public static bool FieldIsAgent(int fieldPos) => Player.AgentData.Exists(job => job.FieldPos() == fieldPos);

    /// <summary>Returns the seat number of the adviser who is responsible for this type of job, or 0 if there is no such adviser.</summary>
    public static int FieldAgentPos(WorkAgentType type) => Player.AgentFieldUseData.GetValueOrDefault(type);

    public static void FieldAgentAdd(WorkAgentType type, int pos) => Player.AgentFieldUseData[type] = pos;

    /// <summary>
    /// Makes the adviser in a seat responsible for a type of job, and for no other type. Returns false if the adviser is still working on a job of
    /// another type.
    /// </summary>
    public static bool ChangeAgentField(WorkAgentType type, int pos)
    {
        var fields = Player.AgentFieldUseData;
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

    /// <summary>Returns the adviser who leads this type of job, or null if there is none.</summary>
    public static WorkAgentHeroData? GetAgencyData(WorkAgentType type)
    {
        var field = Player.AgentData.FindLast(job => job.Type == type)?.FieldPos() is > 0 and var taken ? taken : FieldAgentPos(type);
        return Player.FieldData.FindLast(item => item.Pos == field) is { } item ? WorkAgentHeroTable.Instance.findByClass((int)item.Heroclass) : null;
    }

    /// <summary>Returns a description of each bonus that an adviser gives.</summary>
    public static string[] GetAgentDesc(int heroClassId)
    {
        if (WorkAgentHeroTable.Instance.findByClass(heroClassId) is not { } adviser)
            return [];
        return [.. adviser.AgentBuff.Zip(adviser.AgentDesc, static (buff, text) => buff == 0 ? _T(text) : Fill(text, BonusText(buff)))];
    }

    /// <summary>
    /// Returns the job that an adviser is doing with this team, or null if there is none. Quests don't count, because they don't keep the team busy.
    /// </summary>
    public static WorkAgentEvent? JobOf(int teamIndex) => JobOf(teamIndex, PlayerData.Instance?.AgentData ?? []);

    public static WorkAgentEvent? JobOf(int teamIndex, IEnumerable<WorkAgentEvent> jobs) => jobs.FirstOrDefault(job =>
        job.Teamid == teamIndex && job.Type != WorkAgentType.Quest && job is not { Gather: null, Border: null, Worldwar: null });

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
