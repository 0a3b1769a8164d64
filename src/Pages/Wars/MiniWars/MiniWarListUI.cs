/*
 * Shows one chapter of mini wars at a time, from a single server answer that covers all chapters.
 * Follow requests the progress, stores it in the levels field and calls Show, which fills the
 * cards, the arrows and, through ShowChests, the chests. The chapter field remembers the place on
 * display, so the arrows and the award callback can call Show again without a new request for the
 * levels. A click on an open level leads to the detail page with that level as its data.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Wars;

/// <summary>
/// Shows the levels of a chapter of mini wars. Also shows the chapter's chests, which can be opened when the player has earned enough stars in these
/// levels. Begins with the player's current chapter.
/// </summary>
public sealed class MiniWarListUI : PopupPage
{
    public const string DetailPage = PAGE_MINI_WORLD_WAR_DETAIL;

    public Node ColliderObject;
    public Node CloseButton;
    public Node Chapter;
    public Label ChapterName;
    public Label ChapterText;
    public Button PreviousButton;
    public Button NextButton;
    public MiniWarCard[] Levels;
    public StarChest[] Chests;
    public ProgressBar StarBar;
    public Label StarNumber;

    private List<MiniWarLevel> levels = [];
    /// <summary>
    /// Index in Chapters, from 0, and not the chapter's ID.
    /// </summary>
    private int chapter;

    private static List<RaidPeripheryChapterData> Chapters => RaidPeripheryChapterTable.Instance.filter(static _ => true);

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        PreviousButton.Click.Set(() => Show(chapter - 1));
        NextButton.Click.Set(() => Show(chapter + 1));
    }

    /// <summary>
    /// Keeps the chapter hidden until the server's answer has filled it.
    /// </summary>
    protected override void _prepare_() => Chapter.Active = false;

    /// <summary>Closes the list and returns to the page from which it was opened.</summary>
    protected override void Leave()
    {
        base.Leave();
        MenuManager.Instance.showPage(PAGE_BIO);
    }

    protected override void Follow(Following on) => this.Ask(MessageId.CSLittleWarInfoReq, null, (LittleWarInfoAck progress) =>
    {
        levels = MiniWarLevel.All(progress);
        Chapter.Active = true;
        // Starts at the chapter of the last open level. The search finds one whenever there are
        // levels, because MiniWarLevel.All marks the first level as open. The ID is converted to a
        // place in Chapters, as Show expects.
        Show(Chapters.FindIndex(row => row.ID == levels.FindLast(static level => level.IsOpen)!.Row.ChapterId));
        this.ShowGuide(Guide.DATA_MINI_WORLD_WAR_LIST_UI_CHAPTER_BTN, Levels[0]);
        this.ShowGuide(Guide.DATA_MINI_WORLD_WAR_LIST_UI_AWARD_BTN, Chests[0]);
        this.TellGuide(Guide.EVENT_MINI_WORLD_WAR_LIST_UI_SHOW_END);
    });

    private void Show(int place)
    {
        // Stores the place as well as reading the row; the arrow handlers count from this value.
        var row = Chapters[chapter = place];
        var own = levels.FindAll(level => level.Row.ChapterId == row.ID);
        ChapterName.Text = Util._T(row.Title);
        ChapterText.Text = Util._T(row.Context);
        // Hiding the arrows at both ends keeps chapter - 1 and chapter + 1 within the list. With 4
        // chapters, the next button disappears at place 3.
        PreviousButton.Node.Active = place > 0;
        NextButton.Node.Active = place < Chapters.Count - 1;
        foreach (var (index, card) in Levels.Index())
        {
            card.Node.Active = index < own.Count;
            if (index >= own.Count)
                continue;
            card.Show(own[index]);
            Events.Of(card).Click.Set(() => Open(own[index]));
        }

        // The maximum is the number of conditions, one star for each: three levels with conditions
        // such as "1;2;3" give 9.
        ShowChests(row, (int)own.Sum(static level => level.Record.Starnum), own.Sum(static level => level.Row.Conditions.Split(';').Length));
    }

    /// <summary>Shows the chests. Each entry in the table has the format "stars;award".</summary>
    private void ShowChests(RaidPeripheryChapterData row, int stars, int most)
    {
        // The cast prevents an integer division, which would leave the bar at 0 until all stars
        // are won: 6 of 9 gives 0.67.
        StarBar.Value = (float)stars / most;
        StarNumber.Text = $"{stars}/{most}";
        var taken = Player.PlayerAttributeData.GetUserAttrValue(row.TargetAwardAttr);
        foreach (var (index, chest) in Chests.Index())
        {
            chest.Node.Active = index < row.TargetAward.Length;
            if (index >= row.TargetAward.Length)
                continue;
            // An entry "6;40" becomes target[0] = 6, the stars needed, and target[1] = 40, the
            // award's id for the preview.
            var target = Array.ConvertAll(row.TargetAward[index].Split(';'), static number => int.Parse(number, CultureInfo.InvariantCulture));
            var isEarned = stars >= target[0];
            // The attribute holds one bit for each chest, and the shift is evaluated before the &.
            // If taken is 5 (binary 101), chests 0 and 2 have been opened and chest 1 hasn't.
            var isTaken = (taken >> index & 1) == 1;
            chest.Show(target[0], isEarned, isTaken);
            Events.Of(chest).Click.Set(() =>
            {
                this.TellGuide(Guide.EVENT_CLICK_MINI_WORLD_WAR_LIST_UI_AWARD_BTN);
                // After a claim, Show reads the attribute again and redraws the chests. It uses
                // the chapter on display when the answer arrives, even if the player has turned
                // the page since. A chest that is unearned or already taken only previews its
                // award.
                if (isEarned && !isTaken)
                    this.Ask(MessageId.CSLittleWarChapterAward, new LittleWarChapterAward { Cid = (uint)row.ID, Idx = (uint)index }, () => Show(chapter));
                else
                    MenuManager.Instance.showPage(PAGE_RANDOM_AWARD_UI, Util.GetCommonAwardData(target[1]));
            });
        }
    }

    private void Open(MiniWarLevel level)
    {
        // Locked cards have a click handler too, so the refusal happens here.
        if (!level.IsOpen)
        {
            Tip.Say("LOC_MINI_WAR_LOCKED");
            return;
        }

        this.TellGuide(Guide.EVENT_CLICK_MINI_WORLD_WAR_LIST_UI_CHAPTER_BTN);
        MenuManager.Instance.showPage(DetailPage, level);
    }
}
