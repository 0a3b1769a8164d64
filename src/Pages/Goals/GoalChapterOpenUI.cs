/*
 * Fills the announcement from the player's current chapter each time the page is prepared, and
 * informs the guide on submit. GoalPanelUI opens it when it notices that the chapter has changed.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Goals;

/// <summary>Announces a new chapter.</summary>
public sealed class GoalChapterOpenUI : PopupPage
{
    public Image Painting;
    public Label ChapterNumber;
    public Label ChapterName;
    public Label ChapterMotto;
    public Button BeginButton;

    protected override void _init_() => LeaveBy(BeginButton.Node);

    protected override void _prepare_()
    {
        // Without a chapter, or without its table row, the texts and the painting stay as they
        // were.
        if (Player.GoalPlayerData.Chapter is not { Row: { } row } chapter)
            return;
        Painting.Texture = ChapterLook.Painting(chapter);
        ChapterNumber.Text = Wording.Chapter(chapter.ChapterId);
        ChapterName.Text = Util._T(row.Title);
        ChapterMotto.Text = Util._T(row.SubTitle);
    }

    protected override void _submit_() => this.TellGuide(Guide.EVENT_GOAL_CHAPTER_OPEN_PANEL_CLOSE);
}
