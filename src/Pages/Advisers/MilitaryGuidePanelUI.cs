using Hufu.Engine;
using Hufu.Game.Ui;
using Shareproto;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Advisers;

/// <summary>
/// Shows the player's advisers, and the masters who teach the player's heroes. If the page was opened to find an adviser for a certain kind of work,
/// the row of this work is marked.
/// </summary>
public sealed class MilitaryGuidePanelUI : PopupPage
{
    private const int Masters = 1;

    public Node ColliderButton;
    public Button CloseButton;
    public UIButtonName[] Tabs;
    public CouncilView CouncilPage;
    public MastersView MastersPage;
    public AdviserChoice Choice;

    public override bool tryBack() => Choice.Node.Close() || base.tryBack();

    protected override void _init_()
    {
        LeaveBy(ColliderButton, CloseButton.Node);
        UIButtonName.LetChoose(Tabs, Turn);
    }

    protected override void _prepare_()
    {
        Choice.Node.Close();
        CouncilPage.Wanted = InitialData as WorkAgentType?;
        Turn(0);
    }

    protected override void _showEnd()
    {
        string[] ways = [CHAPTER_HERO_CHALLENGE_MILITARY_GUIDE_BTN, CHAPTER_HERO_LEARNPROPERTY_MILITARY_GUIDE_BTN, CHAPTER_HERO_LEARNSKILL_MILITARY_GUIDE_BTN];
        foreach (var (name, way) in ways.Zip(MastersPage.Ways))
            this.ShowGuide(name, way);
        this.ShowGuide(CHAPTER_HERO_CHALLENGE_MILITARY_CHANEGSTATUS, Tabs[Masters]);
        this.TellGuide(CHAPTER_HERO_CHALLENGE_MILITARY);
    }

    private void Turn(int tab)
    {
        UIButtonName.MarkChosen(Tabs, tab);
        CouncilPage.Node.Active = tab != Masters;
        MastersPage.Node.Active = tab == Masters;
        if (tab == Masters)
            this.TellGuide(CHAPTER_HERO_CHALLENGE_MILITARY_GUIDE_BTN);
    }
}
