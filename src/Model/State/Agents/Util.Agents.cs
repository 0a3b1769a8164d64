using System.Globalization;
using Hufu.Game.State;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.Core;

/// <content>Jobs that advisers do with the player's teams, and the fields in which these advisers stand.</content>
public static partial class Util
{
    /// <summary>A job is done and its award waits. Those in world wars have none.</summary>
    public static bool AgentIsCanGetAward() =>
        Player.AgentData.Exists(static job => job is { Status: WorkAgentStatus.Finished, Type: not WorkAgentType.WorldWar });

    /// <summary>Some job takes the field.</summary>
    public static bool FieldIsAgent(int fieldPos) => Player.AgentData.Exists(job => job.FieldPos() == fieldPos);

    /// <summary>The field chosen for a type of job; 0 for none.</summary>
    public static int FieldAgentPos(WorkAgentType type) => Player.AgentFieldUseData.GetValueOrDefault(type);

    public static void FieldAgentAdd(WorkAgentType type, int pos) => Player.AgentFieldUseData[type] = pos;

    /// <summary>Chooses a field for a type of job and takes it from another type; false if a job of that type runs there.</summary>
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

    /// <summary>The adviser who does a type of job; null for none.</summary>
    public static WorkAgentHeroData? GetAgencyData(WorkAgentType type)
    {
        var field = Player.AgentData.FindLast(job => job.Type == type)?.FieldPos() is > 0 and var taken ? taken : FieldAgentPos(type);
        return Player.FieldData.FindLast(item => item.Pos == field) is { } item ? WorkAgentHeroTable.Instance.findByClass((int)item.Heroclass) : null;
    }

    /// <summary>What an adviser is good for, a line for each bonus.</summary>
    public static string[] GetAgentDesc(int heroClassId)
    {
        if (WorkAgentHeroTable.Instance.findByClass(heroClassId) is not { } adviser)
            return [];
        return [.. adviser.AgentBuff.Zip(adviser.AgentDesc, static (buff, text) => buff == 0 ? _T(text) : Fill(text, BonusText(buff)))];
    }

    /// <summary>The job of a team, apart from quests.</summary>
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
