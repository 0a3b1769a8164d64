using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>
/// A hero or another person asks the player a riddle. When the player has chosen an answer, the page shows the correct answer for a moment and
/// closes. Then it sends an event with the number of the chosen answer, counted from 1.
/// </summary>
/// <remarks>If the player closes the page without choosing an answer, the page sends a different event.</remarks>
public sealed class QuestionAnswerUI : PopupPage
{
    private const float VerdictSeconds = 1.1f;

    public Button CloseButton;
    public Image Asker;
    public Label Question;
    public Button[] Answers;

    /// <summary>The check mark or cross beside each answer.</summary>
    public Sprite[] Marks;

    private int rightAnswer;
    private bool isAnswered;
    private bool isTold;

    private MenuHelper.QuestionAnswerPanelWrapper Riddle => (MenuHelper.QuestionAnswerPanelWrapper)InitialData!;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        foreach (var (place, button) in Answers.Index())
            button.Click.Set(() => Choose(place + 1));
    }

    protected override void _prepare_()
    {
        var row = NewAdvQuestionsTable.Instance.find(row => row.ID == Riddle.QaId);
        var options = row == null ? [] : Util._T(row.Options).Split(';');
        rightAnswer = row?.Answer ?? 0;
        isAnswered = false;
        isTold = false;
        Asker.Texture = Figure(Riddle);
        Question.Text = row == null ? "" : Util._T(row.context);
        foreach (var (place, button) in Answers.Index())
        {
            button.Node.Active = place < options.Length;
            button.Text = options.ElementAtOrDefault(place) ?? "";
            button.Selected = Marks[place].Node.Active = false;
        }
    }

    protected override void _submit_()
    {
        StopTasks();
        if (!isTold)
            MenuManager.Existing?.sendEvent(Const.UIEvents.EVENT_QUESTION_ANSWER_CLOSE);
    }

    /// <summary>
    /// Called when the player wants to close the page. Ignored once an answer is chosen, because the page then closes by itself after a moment.
    /// </summary>
    protected override void Leave()
    {
        if (!isAnswered)
            base.Leave();
    }

    private static Texture? Figure(MenuHelper.QuestionAnswerPanelWrapper riddle)
    {
        var words = DialogDialogTable.Instance.findById(riddle.Talk)?.Sentences.FirstOrDefault();
        var code = DialogSentenceTable.Instance.findById(words ?? 0)?.Speaker;
        return code != null && Speaker.Of(code, new MenuHelper.DialogDataWrapper()).PaintId is { } paint
            ? ResourceManager.getTexture(ResourceManager.getPaintAssetPath(paint))
            : ResourceManager.getHeroPaintByClass(riddle.HeroClass);
    }

    private void Choose(int answer)
    {
        if (isAnswered)
            return;
        isAnswered = true;
        foreach (var (place, mark) in Marks.Index())
        {
            mark.Node.Active = place + 1 == answer || place + 1 == rightAnswer;
            mark.SpriteName = place + 1 == rightAnswer ? "CheckYes" : "CheckNo";
        }

        Answers[answer - 1].Selected = true;
        if (answer == rightAnswer)
            EffectPool.Play("Award/Box", Marks[answer - 1].Node);
        StartTask(Tell(answer));
    }

    private IEnumerator<Wait> Tell(int answer)
    {
        yield return Wait.RealSeconds(VerdictSeconds);
        isTold = true;
        base.Leave();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_QUESTION_ANSWER_RETURN_RESULT, new Const.QuestionAnswerResultEvent(answer, Riddle.CheckId));
    }
}
