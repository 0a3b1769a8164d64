using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using QuestType = NetMsg.QuestType;

namespace Hufu.Game.Quests;

/// <summary>Finds the right dialog for each moment of a quest, and fills in the names in its text.</summary>
public static class QuestTalks
{
    private const int Nobody = -1;

    /// <summary>Returns the id of the dialog for a moment of the quest, for example its start. Returns 0 if there is no dialog.</summary>
    public static int TalkAt(this LocalQuestData quest, QuestDialogType moment)
    {
        if (TalksAt(quest, moment) is not { Length: > 0 } talks)
            return 0;
        return quest.QuestData?.Dialog is { } chosen && chosen < talks.Length ? talks[chosen] : talks[0];
    }

    /// <summary>Shows a dialog of the quest. If there is none, <paramref name="ended"/> is called at once.</summary>
    /// <param name="speaker">Id of the enemy or hero that the player meets.</param>
    public static void Talk(this LocalQuestData quest, QuestDialogType moment, Action ended, int speaker = Nobody)
    {
        var name = "";
        if (quest.QuestData?.Discovery is { } search && moment != QuestDialogType.Get)
        {
            speaker = HeroHeroTable.Instance.findById((int)search.Hero)?.Class ?? Nobody;
            name = search.Name.Length > 0 ? Util._T(search.Name) : "";
        }

        MenuHelper.ShowDialogPage(
            quest.TalkAt(moment), ended, selectedCharacter: speaker, selectedCharacterName: name, contentProccessor: quest.Fill, bioBtnCallBack: static () => { });
    }

    /// <summary>Replaces the placeholders in a text with names: those of the player, and of the quest's city, item and hero.</summary>
    public static string Fill(this LocalQuestData quest, string text)
    {
        text = text.Replace("$city$", quest.GetCityString());
        if (quest.QuestData?.Discovery is { } search)
        {
            if (ItemPropTable.Instance.findById((int)search.Item) is { } item)
                text = text.Replace("$item$", Util._T(item.Name));
            text = text.Replace("$heroname$", search.Name.Length > 0 ? Util._T(search.Name) : "");
        }
        else if (quest.HostClass != 0)
        {
            text = text.Replace("$heroname$", quest.HostName);
        }

        return text.Replace("$playername$", Player.PlayerName);
    }

    /// <summary>
    /// Returns the possible dialogs for a moment of the quest, such as its start. Each type of quest has its own dialogs. Visits have different
    /// dialogs for male and female hosts. Searches have different dialogs for each result.
    /// </summary>
    public static int[]? TalksAt(this LocalQuestData quest, QuestDialogType moment)
    {
        if (quest.QuestType == QuestType.VisitQuest)
        {
            var visit = HeroHeroClassTable.Instance.findById(quest.HostClass) is { } host ? DialogVisitQuestDialogTable.Instance.findBySex(host.Sex) : null;
            return moment switch
            {
                QuestDialogType.Get => visit?.Get,
                QuestDialogType.Start => visit?.Start,
                QuestDialogType.EndFail => visit?.EndFail,
                QuestDialogType.Commit => visit?.Commit,
                _ => visit?.EndSucc,
            };
        }

        if (quest.QuestData?.Discovery is not { } outcome)
            return DialogQuestDialogTable.Instance.findByIdAndType((int)quest.QuestType, moment)?.Dialogs;
        var search = DialogDiscoveryQuestDialogTable.Instance.findByFinishedType((FinishedType)outcome.Type);
        return moment switch
        {
            QuestDialogType.Get => search?.Get,
            QuestDialogType.Start => search?.Start,
            QuestDialogType.Commit => search?.Commit,
            _ => search?.Done,
        };
    }
}
