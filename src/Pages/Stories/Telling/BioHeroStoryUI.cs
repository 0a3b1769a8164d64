using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Stories;

/// <summary>
/// Plays one chapter of a hero's or country's story, and reports the ending to the page that opened it. A battle closes this page. After the battle,
/// the page opens again at the same step.
/// </summary>
public sealed class BioHeroStoryUI : MenuPanel
{
    private const float HideSeconds = 0.1f;
    private const float SceneFadeSeconds = 0.6f;

    /// <summary>
    /// Pages that can open above this page during the story. While one of them is opening or closing, the back key doesn't close the story.
    /// </summary>
    private static readonly string[] above =
        [Const.Menu.PAGE_DIALOG, Const.Menu.PAGE_BATTLE_INFO, Const.Menu.PAGE_PVP_FORMATION_SETTING, Const.Menu.PAGE_VS_CHOOSE_HERO];

    public Image BG;
    public StoryPicture Pic;

    private readonly StoryMusic music = new();
    private readonly Dictionary<int, BiographyStepsData> mSteps = [];
    private BioActionFactory mActionFactory = new();
    private InputData story = new();

    public bool IsHero => story.IsHero;

    public int HeroClassOrCountryId => story.HeroClassOrCountryId;

    /// <summary>Id of the chapter.</summary>
    public int StepID => story.StepID;

    public int StepActionID => story.StepActionID;

    public BiographyStepsData? CurrentStepActionData { get; private set; }

    /// <summary>The event subscriptions of the story's current step. They end when the next step begins or the page closes.</summary>
    internal Following DuringStep { get; } = new();

    /// <summary>Opens the page and plays a chapter.</summary>
    /// <param name="isHero">True for the story of a hero, false for that of a country.</param>
    /// <param name="heroClassOrCountryId">Id of the hero or country.</param>
    /// <param name="stepID">Id of the chapter.</param>
    /// <param name="cb">Called when the chapter ends. Receives whether the player has completed the chapter, the number of the last step, and the
    /// number of the ending. A chapter can have several endings.</param>
    /// <param name="actionID">Number of the step to start with.</param>
    /// <param name="actionFactory">Creates the steps. If null, the page keeps the factory that it used last. A new page uses the default
    /// factory.</param>
    public static void Show(
        bool isHero, int heroClassOrCountryId, int stepID, Action<bool, int, int>? cb, int actionID = 1, BioActionFactory? actionFactory = null) =>
        MenuManager.Instance.showPage(
            Const.Menu.PAGE_BIO_HERO_INFO_STORY, new InputData(isHero, heroClassOrCountryId, stepID, actionID, cb, actionFactory));

    /// <summary>
    /// Closes the story when the player presses the back key. Does nothing during a duel. Also does nothing while a page above the story is opening
    /// or closing, because the key press was probably meant for that page.
    /// </summary>
    public override bool tryBack()
    {
        if (!VSLoading.IsUnderWay && !Array.Exists(above, MenuManager.Instance.IsOnItsWay))
            hideUI();
        return true;
    }

    public void showPic(string name, float ratio = 0, float size = 0, float duration = 0, float fade = 0.5f) => Pic.Show(name, ratio, size, duration, fade);

    public void hidePic(float fade = 0.5f) => Pic.Hide(fade);

    public void changeEnvironment(PaintBG paint)
    {
        BG.Node.Active = paint != PaintBG.INVALID;
        if (paint == PaintBG.INVALID)
            return;
        BG.Texture = ResourceManager.getPaintBackground(paint);
        BG.Alpha = 0;
        Tween.Fade(BG, 1, SceneFadeSeconds).InRealTime();
    }

    public void startBioHeroBattle()
    {
        Player.IsBioHeroBattle = true;
        Player.IsBioHero = IsHero;
        Player.BattleBioHeroClass = HeroClassOrCountryId;
        Player.BattleBioHeroStep = StepID;
        Player.BattleBioHeroStepNextAction = CurrentStepActionData?.Step ?? 1;
    }

    public void endBioHeroBattle() => Player.IsBioHeroBattle = false;

    /// <summary>Closes the story because it can't continue.</summary>
    internal void Abandon()
    {
        Player.IsBioHeroBattle = Player.IsBioHero = false;
        hideUI();
    }

    protected override void _prepare_()
    {
        story = InitialData as InputData ?? story;
        mActionFactory = story.ActionFactory ?? mActionFactory;
        CurrentStepActionData = null;
        mSteps.Clear();
        foreach (var row in BiographyStepsTable.Instance.findByIdAndChapter(HeroClassOrCountryId, StepID))
            mSteps.TryAdd(row.Step, row);
        if (!Player.IsBioHeroBattle)
            Pic.Clear();
        changeEnvironment(SceneBefore(StepActionID));
    }

    protected override void Follow(Following on)
    {
        on.Hear<Const.GetCurBioData>(Const.UIEvents.EVENT_BIO_HERO_STORY_GET_CURBIO_DATA, OnGetCurBioData);
        music.Follow(on, this);
    }

    protected override void _showEnd()
    {
        if (mSteps.Count > 0)
        {
            stepActionStart(StepActionID);
            return;
        }

        MenuHelper.ShowMessageBoxInTurn(Util._T("LOC_UI_BIOHEROSTORYUI_DATA_IN_CONFIGURATION"), () =>
        {
            Log.Warning($"invalid bio hero story, hero class {HeroClassOrCountryId}, step {StepID}, action {StepActionID}");
            MenuManager.Instance.hidePage(PageName, isTransition: false);
        });
    }

    protected override void _submit_()
    {
        DuringStep.End();

        // Remove the clouds here: if the story ends early, the step that would remove them isn't played.
        UILoadingCloud.Instance?.Hide(null);
        this.TellGuide(Guide.EVENT_BIO_INFO_STORY_HIDE);
    }

    /// <summary>Returns the painting that is visible when the given step begins. It is shown again when the story continues after a battle.</summary>
    private PaintBG SceneBefore(int step)
    {
        var scene = PaintBG.INVALID;
        for (var (next, left) = (1, mSteps.Count); next != step && left > 0 && mSteps.TryGetValue(next, out var row); left--)
        {
            scene = row.Action == ActionType.SCENE ? row.Scene : scene;
            next = row.NextStep.FirstOrDefault();
        }

        return scene;
    }

    private void OnGetCurBioData(Const.GetCurBioData position)
    {
        position.IsHero = IsHero;
        position.BioId = HeroClassOrCountryId;
        position.ChapterId = StepID;
        position.StepId = CurrentStepActionData?.Step ?? 1;
    }

    private void stepActionStart(int id)
    {
        DuringStep.End();
        CurrentStepActionData = mSteps.GetValueOrDefault(id);
        if (CurrentStepActionData is not { } row)
        {
            storyDone(false, 0);
            return;
        }

        foreach (var sound in row.Sound)
        {
            if (sound.Length > 0)
                Audio.Play(sound);
        }

        music.Apply(row.Music);
        if (row.Action == ActionType.COMPLETE)
        {
            storyDone(true, row.CompleteStatus);
            return;
        }

        if (mActionFactory.create(this, HeroClassOrCountryId, row, Skip) is not { } action)
        {
            Log.Error($"Step {id} of chapter {StepID} of story {HeroClassOrCountryId} can't be played.");
            storyDone(false, 0);
            return;
        }

        // Start the next step only if the player hasn't closed the page in the meantime. Visit changes when the page is closed.
        var visit = Visit;
        action.start(() =>
        {
            if (visit == Visit)
                stepActionNext();
        });
    }

    private void stepActionNext()
    {
        var row = CurrentStepActionData!;
        var isLost = IsFight(row) && !Player.BattleResult;
        if (row.NextStep.Skip(isLost ? 1 : 0).FirstOrDefault() is > 0 and var next)
            stepActionStart(next);
        else
            storyDone(false, 0);
    }

    /// <summary>Skips ahead to just before the next fight or the end of the chapter.</summary>
    private void Skip()
    {
        var way = WayAhead();
        if (way.Count == 0 || (!IsFight(way[^1]) && way[^1].Action != ActionType.COMPLETE))
            return;
        var target = way[^1].Step - (mSteps.Values.Any(IsFight) ? 2 : 1);
        var place = way.FindIndex(row => row.Step == target);
        if (place >= 0 && way[place].Action != ActionType.DIALOG)
            place--;

        // Update the pictures and the music as if the skipped steps had been played.
        foreach (var row in way.Take(place + 1))
        {
            music.Apply(row.Music);
            if (row.Action is ActionType.SCENE or ActionType.SHOW_PIC or ActionType.HIDE_PIC)
                mActionFactory.create(this, HeroClassOrCountryId, row)!.start(null);
            CurrentStepActionData = row;
        }
    }

    /// <summary>Returns the steps after the current one, up to the next fight or the end.</summary>
    private List<BiographyStepsData> WayAhead()
    {
        var way = new List<BiographyStepsData>();
        var row = CurrentStepActionData!;
        while (mSteps.TryGetValue(row.NextStep.FirstOrDefault(), out var next) && !way.Contains(next))
        {
            way.Add(row = next);
            if (IsFight(row))
                break;
        }

        return way;
    }

    private static bool IsFight(BiographyStepsData row) => row.Action is ActionType.BATTLE or ActionType.BATTLE_VS;

    private void storyDone(bool result, int branch)
    {
        changeEnvironment(PaintBG.INVALID);
        if (CurrentStepActionData is { } last)
            story.DoneCallback?.Invoke(result, last.Step, branch);
        var visit = Visit;
        Timer.once(HideSeconds, () =>
        {
            if (!IsDestroyed && visit == Visit)
                hideUI();
        });
    }

    private void hideUI() => MenuManager.Instance.hidePage(PageName);

    private sealed record InputData(
        bool IsHero = true, int HeroClassOrCountryId = 0, int StepID = 0, int StepActionID = 1, Action<bool, int, int>? DoneCallback = null,
        BioActionFactory? ActionFactory = null);
}
