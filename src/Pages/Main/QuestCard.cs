/*
 * Shows a quest, an adventure or a hint that there is neither, all through one private Show. That
 * method stores a function for the remaining time, which OnUpdate asks again while a countdown is
 * on display. Cards can be reused for other content, since each call replaces the text, the mark
 * and the time source.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Main;

/// <summary>One quest or adventure in short. A tap opens the tasks.</summary>
public sealed class QuestCard : Component
{
    public Image QuestPaint;
    public Label Kind;
    public Label QuestName;
    public Label QuestProgress;
    public Node QuestCompleteTip;

    private Func<int> secondsLeft = static () => 0;
    /// <summary>
    /// The seconds on display; 0 means that no countdown runs, and OnUpdate then does nothing.
    /// </summary>
    private int shownSeconds;

    public void Show(LocalQuestData quest)
    {
        var row = QuestQuestTable.Instance.findById((int)quest.QuestType);
        // Without a table row, the icon of the default subtype is used and the name stays empty.
        QuestPaint.Texture = ResourceManager.getQuestIcon(row?.SubType ?? default);
        Show("LOC_UI_MAIN_QUEST", row?.Name, quest.CanSubmit(), () => quest.mLeftTime(isDeputed: true));
    }

    public void Show(AdvantureDataNew.EventData adventure)
    {
        QuestPaint.Texture = ResourceManager.getQuestIcon(QuestSubType.DISCOVERY);
        var events = Player.AdvDataNew;
        Show("LOC_UI_MAIN_ADVENTURE", adventure.BaseData.Name, adventure.Status == NewAdvEventState.FINISHED, () => events.GetEventLeftTime(adventure));
    }

    /// <summary>The player has nothing to do: it says where there is something.</summary>
    public void ShowNothing()
    {
        QuestPaint.Texture = ResourceManager.getTexture("UI_QuestIcon/NO_QUEST");
        Show("LOC_UI_MAIN_QUEST", "LOC_UI_MAIN_NO_QUEST", false, static () => 0);
    }

    protected override void OnWake() => Door.Offer(this, "PageWorldTaskPanelUI");

    protected override void OnUpdate()
    {
        if (shownSeconds > 0 && secondsLeft() != shownSeconds)
            ShowTime();
    }

    private static PlayerData Player => PlayerData.Instance;

    private void Show(string kind, string? name, bool isDone, Func<int> timeLeft)
    {
        Kind.Text = Util._T(kind);
        QuestName.Text = name == null ? "" : Util._T(name);
        QuestCompleteTip.Active = isDone;
        QuestProgress.Color = Color.Parse(isDone ? "7FD68E" : "BFC3B8");
        secondsLeft = timeLeft;
        // The reset matters for finished entries: they skip ShowTime, so a countdown left from
        // earlier content would otherwise overwrite the finished text.
        shownSeconds = 0;
        if (isDone)
            QuestProgress.Text = Util._T("LOC_UI_QUEST_FINISHED");
        else
            ShowTime();
    }

    /// <summary>
    /// When the time reaches 0 or less, the text is cleared and OnUpdate stops asking.
    /// </summary>
    private void ShowTime()
    {
        shownSeconds = secondsLeft();
        if (shownSeconds > 0)
            QuestProgress.SetClock(shownSeconds);
        else
            QuestProgress.Text = "";
    }
}
