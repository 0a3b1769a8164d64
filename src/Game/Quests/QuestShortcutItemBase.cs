using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Quests;

/// <summary>A shortcut to a task. One tap takes the player there. The labels are optional, depending on the layout.</summary>
public abstract class QuestShortcutItemBase : Component
{
    /// <summary>The node that receives the taps.</summary>
    public Node QuestButton;

    public Image? QuestPaint;
    public Label? QuestName;
    public Label? QuestDesc;
    public Label? QuestPlace;
    public Label? QuestTarget;
    public Label? QuestProgress;
    public Node? QuestCompleteTip;

    public abstract QuestShortcutItemType ItemType { get; }

    /// <summary>Makes this an empty entry. A tap then takes the player to a place where they get new tasks.</summary>
    public void InitEmpty() => OnTap(TakeQuest);

    public abstract void TakeQuest();

    /// <summary>
    /// Sets what happens after a tap, and replaces the previous action. If the page with the list of tasks is open, the tap closes that page first.
    /// </summary>
    protected void OnTap(Action go) => Events.Of(QuestButton).Click.Set(() =>
    {
        if (MenuManager.Instance.isPageShowed(Const.Menu.PAGE_WORLD_TASK_PANEL_UI))
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_TASK_PANEL_BACK);
        go();
    });
}
