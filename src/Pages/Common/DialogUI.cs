using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Common;

/// <summary>Plays a conversation sentence by sentence.</summary>
public sealed class DialogUI : MenuPanel
{
    private const float CHARACTER_MOVE_INTERVAL = 0.05f;

    private const int AwardResult = 0;
    private const int FirstResult = 1;
    private const int SecondResult = 2;

    /// <summary>Darkens the screen behind the conversation.</summary>
    public Node Shade;
    public Image BackgroundPaint;
    public SpeakerView Speaker;
    public Node TapArea;
    public Node DialogContentBackground;
    public ScrollView ContentScrollView;
    public Label DialogContent;
    public Node Tip;
    public Node CenterButton;
    public Grid ButtonListGrid;
    public Button[] ButtonList;
    public Button BioJumpOverBtn;

    private readonly Queue<DialogSentenceData> sentences = [];
    private MenuHelper.DialogDataWrapper? talk;
    private Stage stage;
    private int lettersLeft;
    private float timer;

    private enum Stage
    {
        Silent,
        Speaking,
        Choosing,
        Rewarding,
    }

    /// <summary>Whether another page lies above the conversation. The text pauses until that page is closed.</summary>
    private bool IsCovered => MenuManager.Instance.IsTaken(PAGE_MESSAGEBOX) || MenuManager.Instance.IsTaken(PAGE_WAITING)
        || MenuManager.Instance.HasPageAbove(this);

    /// <summary>
    /// Whether the conversation is shown directly over a story or a building. If so, the screen behind the conversation isn't darkened.
    /// </summary>
    private static bool HasScene => MenuManager.Instance.isPageShowed(PAGE_BIO_HERO_INFO_STORY)
        || ScreenChange.OpenPages.MaxBy(static page => page.Depth) is BuildingPage;

    private bool HasBackground => talk is { Background: not PaintBG.INVALID };

    public override bool tryBack()
    {
        Skip();
        return true;
    }

    protected override void _init_()
    {
        Events.Of(TapArea).Click.Set(Proceed);
        Events.Of(ContentScrollView).Click.Set(Proceed);
        BioJumpOverBtn.Click.Set(Skip);
        ButtonList[0].Click.Set(AnswerFirst);
        ButtonList[1].Click.Set(AnswerSecond);
    }

    protected override void _prepare_()
    {
        talk = InitialData as MenuHelper.DialogDataWrapper;
        stage = Stage.Silent;
        Speaker.Clear();
        DialogContent.Text = "";
        Tip.Active = CenterButton.Active = BioJumpOverBtn.Node.Active = false;
        DialogContentBackground.Active = true;
        Shade.Active = !HasScene;
        BackgroundPaint.Texture = HasBackground ? ResourceManager.getPaintBackground(talk!.Background) : null;
        BackgroundPaint.Node.Active = HasBackground;
        ReadSentences();
    }

    protected override void _showEnd()
    {
        BioJumpOverBtn.Node.Active = talk?.BioBtnCallBack != null;
        if (sentences.Count > 0)
            SayNext();
        else
            StartTask(FinishOnceShown());
    }

    protected override void _submit_() => stage = Stage.Silent;

    protected override void Follow(Following on) => on.Hear(Const.UIEvents.EVENT_ON_HIDE_GIVE_AWARD, () =>
    {
        if (stage == Stage.Rewarding)
            End();
    });

    /// <summary>Advances the text, but pauses it while another page covers it.</summary>
    protected override void OnUpdate()
    {
        if (stage != Stage.Speaking || IsCovered)
            return;
        timer += Time.RealDelta;
        if (lettersLeft > 0 && timer >= CHARACTER_MOVE_INTERVAL)
        {
            var letters = (int)(timer / CHARACTER_MOVE_INTERVAL);
            timer -= letters * CHARACTER_MOVE_INTERVAL;
            Write(Math.Max(0, lettersLeft - letters));
        }
        else if (lettersLeft == 0 && talk is { IsAutoPlay: true } && timer >= talk.AutoPlaySpeed)
        {
            Proceed();
        }
    }

    /// <summary>Loads the sentences. If the tables lack one of them, none is loaded and the conversation is skipped.</summary>
    private void ReadSentences()
    {
        sentences.Clear();
        if (talk == null)
        {
            Log.Error("Page Dialog display without value initial data");
            return;
        }

        var rows = (DialogDialogTable.Instance.findById(talk.Id)?.Sentences ?? []).Select(static id => DialogSentenceTable.Instance.findById(id)).ToList();
        if (rows.Count == 0 || rows.Contains(null))
            Log.Warning($"no more sentence: dialog {talk.Id} lacks rows");
        else
            rows.ForEach(row => sentences.Enqueue(row!));
    }

    /// <summary>
    /// Closes a conversation that contains no sentences. Waits for a frame first, since a page can't be hidden in the frame in which it appeared.
    /// </summary>
    private IEnumerator<Wait> FinishOnceShown()
    {
        yield return Wait.Frame;
        if (IsShowed)
            Finish();
    }

    private void SayNext()
    {
        var sentence = sentences.Dequeue();
        Speaker.Show(sentence.Speaker, talk!);
        var text = Util._T(sentence.Content);
        DialogContent.Text = text = talk!.ContentProccessor?.Invoke(text) ?? text;
        ContentScrollView.ResetToStart();
        stage = Stage.Speaking;
        timer = 0;
        var hasMarks = text.Contains('[') && text.Contains(']');
        Write(hasMarks ? 0 : DialogContent.LetterCount);
        Tip.Active = false;
    }

    /// <summary>Shows the sentence without its last letters.</summary>
    /// <param name="hidden">Number of letters that are still hidden.</param>
    private void Write(int hidden)
    {
        lettersLeft = hidden;
        DialogContent.VisibleLetters = DialogContent.LetterCount - hidden;
        Tip.Active = hidden == 0;
        if (hidden == 0)
            timer = 0;
        var room = ContentScrollView.Panel.ClipSize.Y;
        if (DialogContent.PrintedHeight > room)
            ContentScrollView.SetDragAmount(0, Math.Max(0, DialogContent.VisibleHeight - room) / (DialogContent.PrintedHeight - room), updateScrollbars: false);
    }

    private void Proceed()
    {
        // The last sentence is over. If the player gets an award, the conversation ends when the award page closes. If there is no award, the player
        // ends the conversation with a click.
        if (stage == Stage.Rewarding)
            End();
        if (stage != Stage.Speaking)
            return;
        if (lettersLeft == 0 && sentences.Count > 0)
            SayNext();
        else if (lettersLeft == 0)
            Finish();
        else if (talk!.CanSkip)
            Write(0);
    }

    private void Finish()
    {
        if (!HasBackground)
        {
            End();
            return;
        }

        switch (talk!.ButtonNames)
        {
            // The list [null] means that the dialog has no buttons. Tell the caller that the last sentence is over. The caller may now give the
            // player an award.
            case [null]:
                stage = Stage.Rewarding;
                talk.ButtonClickCallBack?.Invoke(AwardResult);
                break;
            case [var first, var second, ..] when (first ?? second) != null:
                Offer(first, second);
                break;
            default:
                AnswerFirst();
                break;
        }
    }

    private void Offer(params ReadOnlySpan<string?> names)
    {
        stage = Stage.Choosing;
        for (var i = 0; i < names.Length; i++)
        {
            ButtonList[i].Node.Active = names[i] != null;
            ButtonList[i].Text = names[i] ?? "";
        }

        ButtonListGrid.Reposition();
        Tip.Active = false;
        CenterButton.Active = true;
        if (ButtonList[1].Node.Active)
            TutorialSystem.Instance.SendEvent(EVENT_DIALOG_UI_BUTTON_SHOW, new Const.DialogUIButtonShowArgs(ButtonList[1].Node));
    }

    private void AnswerFirst()
    {
        talk?.ButtonClickCallBack?.Invoke(FirstResult);
        End();
        Guiding.Tell(PAGE_ADV_EVENT_INFO, EVENT_ADVANTURE_EVENT_INFO_CLICK_GET_BUTTON);
    }

    private void AnswerSecond()
    {
        Guiding.Tell(PAGE_ADV_EVENT_INFO, EVENT_ADVANTURE_EVENT_INFO_CLICK_COLLIDER_BUTTON);
        talk?.ButtonClickCallBack?.Invoke(SecondResult);
        End();
    }

    /// <summary>
    /// Skips the conversation. If the conversation is about an adventure, the tutorial may be waiting for the player's answer. The skip is reported
    /// to the tutorial as an answer, so that the tutorial continues.
    /// </summary>
    private void Skip()
    {
        var isQuestion = HasBackground;
        talk?.BioBtnCallBack?.Invoke();
        End();
        if (isQuestion)
            Guiding.Tell(PAGE_ADV_EVENT_INFO, EVENT_ADVANTURE_EVENT_INFO_CLICK_COLLIDER_BUTTON);
    }

    /// <summary>
    /// Ends the conversation and closes the page. During a hero's challenge, the page stays open, so that the hero remains visible. Only the text and
    /// the buttons disappear.
    /// </summary>
    private void End()
    {
        var ended = talk;
        talk = null;
        stage = Stage.Silent;
        if (InitialData is MenuHelper.DialogDataWrapper { IsHeroChallenge: true })
            DialogContentBackground.Active = CenterButton.Active = false;
        else
            MenuManager.Instance.hidePage(PageName);
        ended?.CallBack?.Invoke();
    }
}
