using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Stories;

/// <summary>
/// The stories of the countries in a scrolling column that snaps to one of them. The chapters of the selected story are shown beside it, seven per
/// page.
/// </summary>
public sealed class BiographyCountryCountryUI : BiographyPage
{
    private const int ChaptersOfPage = 7;

    /// <summary>Maximum number of chapters in a single line. If there are more, they are placed in two lines.</summary>
    private const int Few = 3;

    /// <summary>How far the story's name is above the chapters.</summary>
    private const float RoomOfName = 44;

    /// <summary>Width and height of the area for chapters. The chapters are scaled so that they fill it.</summary>
    private static readonly Vector2 room = new(1190, 862);

    public Button ExitButton;
    public Image Painting;
    public CenterOnChild BioRoot;
    public BiographyCountryCountry BioItemTemplate;

    public Label CountryName;
    public Grid ChapterGrid;
    public BiographyCountryChapter[] Chapters;

    /// <summary>Face-down cards for chapters that the player can't see yet.</summary>
    public Node[] Backs;

    public Button NextPageButton;

    private readonly List<BiographyCountryCountry> countries = [];
    private int page;
    private Vector3 gridPlace;

    protected override bool IsHero => false;

    protected override AudioBus Bus => AudioBus.BIOGRAPHY_COUNTRY;

    private List<BiographyCountryChapterData> Rows => BiographyCountryChapterTable.Instance.findByCountryId(Story);

    protected override void _init_()
    {
        gridPlace = ChapterGrid.Node.LocalPosition;
        LeaveBy(ExitButton.Node);
        NextPageButton.Click.Set(() => ShowChapters(1 - page));
        BioRoot.Centered.Set(OnCentered);
        countries.ShowCopies(BiographyCountryCountryTable.Instance.NumRows, BioItemTemplate, BioRoot.Node.Get<Grid>()!);
        foreach (var country in countries)
            Events.Of(country.BG).Click.Set(() => BioRoot.CenterOn(country.Node));
        foreach (var chapter in Chapters)
            Events.Of(chapter).Click.Set(() => OnClickOpenBioInfoUI(chapter));
    }

    protected override void _prepare_()
    {
        base._prepare_();
        ShowCountries();
        var chosen = countries.Find(country => InitialData != null && country.CountryId == Story)
            ?? countries.FindLast(static country => !country.IsLock) ?? countries[0];
        Choose(chosen);
        BioRoot.CenterOn(chosen.Node);
    }

    protected override void Follow(Following on)
    {
        base.Follow(on);
        on.Hear(Player.OnPlayerLevelChanged, ShowCountries);
    }

    protected override void _showEnd()
    {
        base._showEnd();
        Guiding.Tell(PAGE_BIO_COUNTRY_CHAPTER, CHAPTER_BIOGRAPHYCOUNTRY_CHAPTER);
        this.ShowGuide(Guide.DATA_BIO_COUNTRY_CHAPTER_ITEM, Chapters[0]);
        this.ShowGuide(Guide.DATA_BIO_COUNTRY_CLOSE, ExitButton);
        this.TellGuide(Guide.EVENT_BIO_COUNTRY_SHOW_END);
    }

    protected override void _restore(ActionResult ended)
    {
        ShowCountries();
        ShowChapters(page);
        base._restore(ended);
    }

    protected override void Leave()
    {
        this.TellGuide(Guide.EVENT_BIO_COUNTRY_CLICK_CLOSE);
        if (!Util.TryEnterFunc(FunctionType.BIOGRAPHY))
            return;
        base.Leave();
        MenuManager.Instance.showPage(PAGE_BIO);
    }

    protected override string stepCompleteText(int chapter) => Util.Fill(
        "LOC_UI_BIOGRAPHYCOUNTRYCOUNTRYUI_BINGRAPHINES",
        Util._T(BiographyCountryCountryTable.Instance.findById(Story)?.Name ?? ""),
        Util._T(BiographyCountryChapterTable.Instance.findByCountryAndChapterId(Story, chapter)?.Name ?? ""));

    protected override bool CanBegin() => Array.Exists(Chapters, card => card.ChapterId == Chapter && !card.IsLock);

    protected override bool IsNews(int chapter, int branch) => true;

    protected override void ShowProgress(int chapter, int branch)
    {
        ShowCountries();
        ShowChapters(Math.Min(Rows.FindIndex(row => row.ChapterID == chapter) + 1, Rows.Count - 1) / ChaptersOfPage);
    }

    private void ShowCountries()
    {
        foreach (var (i, country) in countries.Index())
            country.Init(BiographyCountryCountryTable.Instance.row(i));
    }

    /// <summary>Selects the country on which the list has stopped. If it is already selected, its current page of chapters stays open.</summary>
    private void OnCentered(Node card)
    {
        var country = card.Get<BiographyCountryCountry>()!;
        if (!country.Selected.Active)
            Choose(country);
    }

    /// <summary>Selects a country. A locked country can be scrolled to the middle, but it isn't selected.</summary>
    private void Choose(BiographyCountryCountry country)
    {
        if (country.IsLock)
            return;
        foreach (var other in countries)
            other.Selected.Active = other == country;
        Story = country.CountryId;
        country.MarkSeen();
        CountryName.Text = country.Name.Text;
        Painting.Texture = country.BG.Texture;
        ShowChapters(IsPageFinished() ? 1 : 0);
    }

    private bool IsPageFinished() => Rows.Count > ChaptersOfPage && BiographyCountryCountry.CountFinished(Story) >= ChaptersOfPage;

    /// <summary>
    /// Shows one page of chapter cards. All cards after the first locked chapter are face down. The player can only turn to the second page if no
    /// chapter on the first page is locked.
    /// </summary>
    private void ShowChapters(int shownPage)
    {
        page = shownPage;
        var rows = Rows;
        var isEnd = false;
        for (var i = 0; i < Chapters.Length; i++)
        {
            var place = page * ChaptersOfPage + i;
            Chapters[i].Node.Active = place < rows.Count && !isEnd;
            Backs[i].Active = place < rows.Count && isEnd;
            if (!Chapters[i].Node.Active)
                continue;
            Chapters[i].Init(rows[place], place);
            isEnd = Chapters[i].IsLock;
        }

        Arrange();
        NextPageButton.Node.Active = page > 0 || (rows.Count > ChaptersOfPage && !isEnd);
        NextPageButton.Text = Util._T(page > 0 ? "LOC_UI_BIOGRAPHYCOUNTRYCOUNTRYUI_PREVIOUS_PAGE" : "LOC_UI_BIOGRAPHYCOUNTRYCOUNTRYUI_NEXT_PAGE");
    }

    /// <summary>Scales the chapters so that they fill their area, and places the story's name above them.</summary>
    private void Arrange()
    {
        var lines = ChapterGrid.Count > Few ? 2 : 1;
        ChapterGrid.PerLine = (ChapterGrid.Count + lines - 1) / lines;
        var fit = room / (ChapterGrid.Cell * new Vector2(Math.Max(ChapterGrid.PerLine, Few), lines));
        var scale = MathF.Min(fit.X, fit.Y);
        var line = ChapterGrid.CellHeight * scale;
        ChapterGrid.Node.LocalScale = new Vector3(scale);
        ChapterGrid.Node.LocalPosition = gridPlace + new Vector3(0, (lines - 1) * line / 2, 0);
        ChapterGrid.Reposition();
        CountryName.Node.LocalPosition = gridPlace + new Vector3(0, lines * line / 2 + RoomOfName, 0);
    }

    private void OnClickOpenBioInfoUI(BiographyCountryChapter card)
    {
        this.TellGuide(Guide.EVENT_BIO_COUNTRY_CLICK_CHPATER_ITEM);
        Chapter = card.ChapterId;
        MenuHelper.ShowBioInfoUI(Story, Chapter, isRecev: card.IsRecev);
    }
}
