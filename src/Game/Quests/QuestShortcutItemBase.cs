using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Game.Quests;

/// <summary>Shows something that is to be done, and takes the player there with one tap. Its layout has the labels that it has room for.</summary>
public abstract class QuestShortcutItemBase : Component
{
    /// <summary>What is tapped.</summary>
    public Node QuestButton;

    public Image? QuestPaint;
    public Label? QuestName;
    public Label? QuestDesc;
    public Label? QuestPlace;
    public Label? QuestTarget;
    public Label? QuestProgress;
    public Node? QuestCompleteTip;

    public abstract QuestShortcutItemType ItemType { get; }

    /// <summary>There is nothing to show: a tap leads to where more can be had.</summary>
    public void InitEmpty() => OnTap(TakeQuest);

    public abstract void TakeQuest();

    /// <summary>Takes the place of what a tap did before. The page of all tasks steps back first.</summary>
    protected void OnTap(Action go) => Events.Of(QuestButton).Click.Set(() =>
    {
        if (MenuManager.Instance.isPageShowed(Const.Menu.PAGE_WORLD_TASK_PANEL_UI))
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_QUEST_SHORTCUT_ITEM_TASK_PANEL_BACK);
        go();
    });
}
