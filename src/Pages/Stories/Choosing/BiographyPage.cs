using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Stories;

/// <summary>
/// Base of the pages for the stories of heroes and countries. Starts the selected chapter, and reports its ending to the server. If a chapter
/// contains a field battle, the story closes for the battle, and this page reopens it afterwards.
/// </summary>
public abstract class BiographyPage : PopupPage
{
    private const int FirstStep = 1;

    private int startedChapter;
    private bool isStartedChapterFinished;

    /// <summary>Id of the hero or country whose story is selected.</summary>
    protected int Story { get; set; }

    protected int Chapter { get; set; }

    protected abstract bool IsHero { get; }

    protected abstract AudioBus Bus { get; }

    /// <summary>Returns the title of a finished chapter for the award page.</summary>
    protected abstract string stepCompleteText(int chapter);

    protected abstract bool CanBegin();

    /// <summary>Returns whether an ending of a chapter must be reported to the server.</summary>
    /// <param name="branch">Number of the ending. A chapter can have several endings.</param>
    protected abstract bool IsNews(int chapter, int branch);

    /// <summary>Called when the player has reached an ending of a chapter and the server has stored this. Updates the page.</summary>
    protected abstract void ShowProgress(int chapter, int branch);

    protected override void _prepare_()
    {
        AudioManager.Instance.EnterAudioBus(Bus);
        if (InitialData is BiographyInputData input)
        {
            Story = input.HeroClass;
            Chapter = input.CurrentStep;
        }
    }

    protected override void _submit_() => AudioManager.Instance.LeaveAudioBus(Bus);

    protected override void _showEnd()
    {
        if (InitialData is BiographyInputData input)
            StartTask(ResumeInAFrame(input));
    }

    protected override void Follow(Following on)
    {
        on.Hear<Const.BioInputData>(Const.UIEvents.EVENT_BIO_JUMP_OVER_BATTLE, skipped => Resume(skipped.data));
        on.Hear<Const.RefreshActivityButtonEvent>(
            Const.UIEvents.EVENT_BIO_STEP_COMPLETE_TEXT,
            asked => asked.PageName = isStartedChapterFinished ? stepCompleteText(startedChapter) : "");
        on.Hear<Const.SubBuildingEnterArgs>(Const.UIEvents.EVENT_BIO_COUNTRY_START_BTN, begun =>
        {
            if (begun.enter == IsHero && CanBegin())
                Report(Chapter, FirstStep, Begin);
        });

        // Prevent the city's page from opening over the story when the player's army arrives at a city. The page only opens if OnReachCityOpenPanel
        // has no handler, so add a handler that does nothing.
        if (IPlayerFigure.Current is not { } army)
            return;
        army.OnReachCityOpenPanel += OnReachCity;
        on.AtEnd(() => army.OnReachCityOpenPanel -= OnReachCity);
    }

    private static void OnReachCity()
    {
    }

    private IEnumerator<Wait> ResumeInAFrame(BiographyInputData input)
    {
        yield return Wait.Frame;
        Resume(input);
    }

    private void Resume(BiographyInputData fought)
    {
        if (!Player.IsBioHeroBattle)
            return;
        Story = fought.HeroClass;
        Chapter = fought.CurrentStep;
        Tell(Player.BattleBioHeroStepNextAction);
    }

    private void Begin()
    {
        Tell(FirstStep);
        if (IPlayerFigure.Current is { IsMoving: true, IsPause: false } army)
            army.Pause();
    }

    private void Tell(int step)
    {
        startedChapter = Chapter;
        isStartedChapterFinished = false;
        BioHeroStoryUI.Show(IsHero, Story, Chapter, onStoryDone, step);
    }

    private void onStoryDone(bool result, int step, int branch)
    {
        isStartedChapterFinished = result;
        if (result && IsNews(startedChapter, branch))
            Report(startedChapter, step, () => ShowProgress(startedChapter, branch));
    }

    private void Report(int chapter, int step, Action then) => this.Ask(
        MessageId.ReqBioStepDone,
        Util.reqBioStepDone(IsHero, Story, chapter, step),
        then);
}
