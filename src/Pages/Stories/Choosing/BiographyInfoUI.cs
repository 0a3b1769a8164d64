using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Stories;

/// <summary>
/// Describes a chapter before it starts, and the award for its main ending. The start button sends an event to the page below, which starts the
/// chapter.
/// </summary>
public sealed class BiographyInfoUI : PopupPage
{
    private const string StartButtonKey = Const.TutorialChapter.CHAPTER_BIOGRAPHYCOUNTRY_INFO;

    public Image Picture;
    public Label BioName;
    public Label BioDesc;
    public Grid BioAwardItemGrid;

    /// <summary>Slots for the items of the award. If there are more items than slots, the remaining items aren't shown.</summary>
    public BioAwardItem[] Awards;

    public Button StartBioButton;
    public Button CloseButton;
    public Node ColliderButton;

    private BiographyInputData Chapter => (BiographyInputData)InitialData!;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node, ColliderButton);
        StartBioButton.Click.Set(OnClickStartBioButton);
    }

    protected override void _prepare_()
    {
        Picture.Texture = ChapterPictures.Of(Chapter.HeroClass, Chapter.CurrentStep);
        if (Chapter.IsHeroBio)
        {
            if (BiographyHeroChapterTable.Instance.find(row => row.HeroID == Chapter.HeroClass && row.ChapterID == Chapter.CurrentStep) is { } hero)
            {
                Fill(hero.Name, hero.Desc, hero.Award);
                if (Chapter.IsRecev && Player.getBioHero(Chapter.HeroClass)?.step(Chapter.CurrentStep) is { IsDone: false })
                    BioDesc.Text = Util.Fill("LOC_STORY_OTHER_ENDING", BioDesc.Text);
            }
        }
        else if (BiographyCountryChapterTable.Instance.findByCountryAndChapterId(Chapter.HeroClass, Chapter.CurrentStep) is { } country)
        {
            Fill(country.Name, country.Desc, country.Award);
        }
    }

    protected override void _showEnd()
    {
        this.ShowGuide(StartButtonKey, StartBioButton);
        this.TellGuide(Const.TutorialChapter.CHAPTER_BIOGRAPHYCOUNTRY_CHAPTER);
        this.ShowGuide(Guide.DATA_BIO_INFO_OK_BTN, StartBioButton);
        this.TellGuide(Guide.EVENT_BIO_INFO_SHOW_END);
    }

    private void Fill(string name, string desc, int[] awards)
    {
        BioName.Text = Util._T(name);
        BioDesc.Text = Util._T(desc);
        var things = awards is [var first, ..] ? Things(first) : [];
        foreach (var (i, slot) in Awards.Index())
        {
            if (slot.Node.Active = i < things.Count)
                slot.Show(things[i], Chapter.IsRecev);
        }

        BioAwardItemGrid.Reposition();
        StartBioButton.Text = Util._T(Chapter.IsRecev ? "LOC_BIOGRAPHY_END" : "LOC_BIOGRAPHY_START");
        StartBioButton.Frame?.SpriteName = Chapter.IsRecev ? "Task_Button" : "HeroInfo_RedButton";
    }

    /// <summary>Returns the items that the player is certain to get with an award. Leaves out experience for heroes.</summary>
    private static List<Util.CommonAwardItem> Things(int award) =>
        [.. (Util.GetCommonAwardData(award) ?? []).Where(static thing => thing.IsCertainDrop && thing.Type != AwardItemType.EXP_HERO)];

    private void OnClickStartBioButton()
    {
        Player.IsBioHeroBattle = false;
        this.TellGuide(StartButtonKey);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_BIO_COUNTRY_START_BTN, new Const.SubBuildingEnterArgs(Chapter.IsHeroBio));
        Leave();
        this.TellGuide(Guide.EVENT_BIO_INFO_CLICK_OK);
    }
}
