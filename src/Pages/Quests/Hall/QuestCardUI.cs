/*
 * Draws one quest as a card and connects its buttons to the steps of the quest. init fills the
 * card for a quest that the player has, while InitOfPutOut does so for one posted on the board;
 * both use Describe and ShowState. Most clicks go through WithQuest, which looks the quest up
 * again by QuestUid, so that they act on the player's current data. A card can be filled
 * repeatedly, so init also resets the state of the countdown.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static NetMsg.QuestDiscoveryFinishedType;

namespace Hufu.Pages.Quests;

/// <summary>One quest in the city hall, with the buttons that are available in its current state.</summary>
public sealed partial class QuestCardUI : SubPanel
{
    public Image QuestPaint;

    /// <summary>Shows the portrait of the enemy leader if the quest is a hunt.</summary>
    public Node Foe;

    public Image FoeFace;
    public Label Title;
    public Label DescLabel;
    public Label StoryLabel;
    public Label ProgressLabel;
    public ProgressBar ProgressValue;
    public QuestAwards Awards;
    public Node LingObj;
    public Image LingIcon;
    public Label LingTypeLabel;
    public Button AcceptButton;
    public Button ExecuteButton;
    public Button SubmitButton;

    /// <summary>Opens the page for handing in goods.</summary>
    public Button Spe_SubmitButton;

    public Button PutOutButton;
    public Button GiveUpButton;
    public Node DoneLabel;
    public Node GiveUpLabel;

    /// <summary>Whether the card is shown on the board of reward quests.</summary>
    private bool isPutOutTask;

    /// <summary>
    /// 0 while the card shows a posted quest that the player hasn't accepted.
    /// </summary>
    public long QuestUid { get; private set; }

    private LocalQuestData? Quest => Player.GetQuestByUid(QuestUid);

    public void init(LocalQuestData quest, bool varIsPutout)
    {
        QuestUid = quest.UID;
        isPutOutTask = varIsPutout;
        // Both fields must be reset before SetPutOutState runs below. Otherwise a countdown left
        // from the card's last quest could keep the new time from being written.
        isWaitingForInfo = false;
        shownSeconds = -1;
        var order = Orders.For(quest.Row);
        Describe(quest.Row, quest.GetTargetString(), quest.GetAwardId(), quest.Foe);
        // Must follow Describe, which writes the normal story. The pattern fails on a null
        // discovery, so quests without a search keep their story.
        if (HasReducedAward(quest))
            StoryLabel.Text = Util._T("LOC_QUEST_FOUND_NOTHING");
        ShowProgress(quest);
        LingIcon.Texture = ResourceManager.getItemIcon((uint)(Orders.RowOf(order)?.ID ?? 0));
        LingTypeLabel.Text = $"{Orders.NameOf(order)} x1";
        ShowState(quest.QuestState, quest.CamSubmit_Spe());
        // Bound here and not in OnWake, because InitOfPutOut gives the same button a different
        // request.
        AcceptButton.Click.Set(() => WithQuest(OnClickAcceptButton));
        SetPutOutState(quest);
    }

    protected override void OnWake()
    {
        ExecuteButton.Click.Set(() => WithQuest(OnClickExecute));
        Spe_SubmitButton.Click.Set(() => WithQuest(OnClickExecute));
        SubmitButton.Click.Set(() => WithQuest(OnClickSubmitButton));
        PutOutButton.Click.Set(OnClickPutOut);
        PutOutAddSpeedButton.Click.Set(() => WithQuest(OnClickAddSpeedUpButton));
        GiveUpButton.Click.Set(() => WithQuest(OnClickGiveUpButton));
    }

    protected override void Follow(Following on)
    {
        // Hides the effect that an earlier speed-up may have left visible.
        EffectSpeedUpObj.Node.Active = false;
        // The progress can depend on the player's resources, so it is drawn again when one of them
        // changes.
        on.Hear([Player.OnProvisionsChanged, Player.OnWoodChanged, Player.OnStoneChanged, Player.OnIronChanged], () => WithQuest(ShowProgress));
        on.AtEnd(award.StopWaiting);
    }

    /// <summary>
    /// Returns whether the quest's award has been reduced. This happens if the player had to search for an item or a hero, and has found nothing.
    /// Quests that other players have posted always pay the full award.
    /// </summary>
    private static bool HasReducedAward(LocalQuestData quest) =>
        quest is { QuestState: QuestState.FinishQuest, IsRewardQuest: false, QuestData.Discovery.Type: not (FindItem or FindHero) };

    /// <summary>
    /// Does nothing if the player no longer has the quest, so handlers get a quest that isn't null.
    /// </summary>
    private void WithQuest(Action<LocalQuestData> act)
    {
        if (Quest is { } quest)
            act(quest);
    }

    /// <summary>
    /// A null row leaves the title and story empty, and a null foe hides the portrait.
    /// </summary>
    private void Describe(QuestQuestData? row, string target, Award? brings, EnemyEnemyData? foe)
    {
        Foe.Active = foe != null;
        if (foe != null)
            FoeFace.Texture = ResourceManager.getHeroIconByPaintId(foe.PaintID);
        Title.Text = row == null ? "" : Util._T(row.Name);
        StoryLabel.Text = row == null ? "" : Util._T(row.Desc);
        QuestPaint.Texture = ResourceManager.getQuestPaint(row?.SubType ?? default);
        DescLabel.Text = target;
        Awards.InitAward(brings);
    }

    private void ShowProgress(LocalQuestData quest) => QuestProgress.Show(quest, ProgressValue, ProgressLabel);

    /// <summary>
    /// Sets every button and label anew, so nothing stays visible from an earlier state. For
    /// AcceptQuest without an own page, the hall's tab shows ExecuteButton and PutOutButton, and
    /// the board shows ExecuteButton and GiveUpButton.
    /// </summary>
    private void ShowState(QuestState state, bool hasOwnPage)
    {
        var isRunning = state == QuestState.AcceptQuest;
        AcceptButton.Node.Active = LingObj.Active = state == QuestState.NotAcceptQuest;
        ProgressValue.Node.Active = state is QuestState.AcceptQuest or QuestState.FinishQuest or QuestState.GiveUpQuest;
        ExecuteButton.Node.Active = isRunning && !hasOwnPage;
        // Takes the place of ExecuteButton in a running quest. Both lead to OnClickExecute.
        Spe_SubmitButton.Node.Active = hasOwnPage;
        // Quests taken from the board can be given up but not delegated again, and for the
        // player's own quests it is the other way round.
        PutOutButton.Node.Active = isRunning && !isPutOutTask;
        GiveUpButton.Node.Active = isRunning && isPutOutTask;
        SubmitButton.Node.Active = state == QuestState.FinishQuest;
        DoneLabel.Active = state == QuestState.SubmitQuest;
        GiveUpLabel.Active = state == QuestState.GiveUpQuest;
        PutOutSuccessLabel.Active = state == QuestState.DeputedQuest && !isPutOutTask;
    }
}
