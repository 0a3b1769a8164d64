using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>
/// Answers questions about the game. The player can choose a common question, ask for advice about a subject, or type a question. Answers can link to
/// other answers.
/// </summary>
public sealed class HelpAssistant : PopupPage
{
    public Node ColliderButton;
    public Button CloseButton;

    /// <summary>The tabs in the order of <see cref="HelpTabType"/>.</summary>
    public UIButtonName[] Tabs;

    /// <summary>The content of each tab.</summary>
    public Node[] Lists;

    public Grid FQGrid;
    public HelpSubject TitleFQTemplete;
    public HelpAnswers FQAnswers;

    /// <summary>The subject of the answers that are shown.</summary>
    public HelpSubject Asked;

    public Grid StrategyGrid;
    public HelpSubject TitleStrategyTemplete;
    public HelpAnswers StrategyAnswers;

    /// <summary>Shown if no answer to a question was found.</summary>
    public Node EmtryObj;

    public Button ReturnButton;
    public Button AskButton;
    public InputField InputAskValue;

    private readonly List<HelpSubject> subjects = [];
    private readonly List<HelpSubject> strategies = [];
    private List<HelpAssistantClassData> advised = [];

    private static HelpAssistantTable Entries => HelpAssistantTable.Instance;

    private static HelpAssistantClassTable Classes => HelpAssistantClassTable.Instance;

    protected override void _init_()
    {
        LeaveBy(ColliderButton, CloseButton.Node);
        UIButtonName.LetChoose(Tabs, tab => ChangeTab((HelpTabType)tab));
        ReturnButton.Click.Set(ShowSubjects);
        Events.Of(Asked).Click.Set(ShowSubjects);
        AskButton.Click.Set(Ask);
        InputAskValue.Submitted.Add(_ => Ask());
        FQAnswers.Follow = StrategyAnswers.Follow = Follow;

        var asked = Classes.filter(static row => row.Type == HelpTabType.FQ);
        Fill(subjects, asked, TitleFQTemplete, FQGrid, subject => ShowAnswers(EntriesOf(asked[subject])));
        advised = Classes.filter(static row => row.Type == HelpTabType.STRATEGY);
        Fill(strategies, advised, TitleStrategyTemplete, StrategyGrid, ShowStrategy);
    }

    protected override void _prepare_()
    {
        InputAskValue.Value = "";
        ShowSubjects();
        if (advised.Count > 0)
            ShowStrategy(0);
    }

    private static void Fill(List<HelpSubject> buttons, List<HelpAssistantClassData> rows, HelpSubject template, Grid grid, Action<int> choose)
    {
        buttons.ShowCopies(rows, template, grid, static (button, row) => button.Show(row));
        UIButtonName.LetChoose(buttons, choose);
    }

    private static List<HelpAssistantData> EntriesOf(HelpAssistantClassData subject) => Entries.filter(row => row.Class == subject.Class);

    /// <summary>Opens a tab. Does nothing if the tab is already open.</summary>
    private void ChangeTab(HelpTabType tab)
    {
        if (tab != HelpTabType.FQ)
            ShowTab(tab);
        else if (!Lists[(int)tab].Active)
            ShowSubjects();
    }

    private void ShowTab(HelpTabType tab)
    {
        UIButtonName.MarkChosen(Tabs, (int)tab);
        for (var i = 0; i < Lists.Length; i++)
            Lists[i].Active = i == (int)tab;
    }

    /// <summary>Shows the subjects of the common questions. The player sees this first when the page opens.</summary>
    private void ShowSubjects()
    {
        ShowTab(HelpTabType.FQ);
        FQGrid.Node.Active = true;
        FQAnswers.Node.Active = false;
        Asked.Node.Active = false;
        ReturnButton.Node.Active = false;
        EmtryObj.Active = false;
    }

    private void ShowAnswers(List<HelpAssistantData> answers)
    {
        ShowTab(HelpTabType.FQ);
        FQGrid.Node.Active = false;
        ReturnButton.Node.Active = true;
        FQAnswers.Node.Active = answers.Count > 0;
        Asked.Node.Active = answers.Count > 0;
        EmtryObj.Active = answers.Count == 0;
        if (answers.Count == 0)
            return;
        FQAnswers.Show(answers);
        if (Classes.find(row => row.Class == answers[0].Class) is { } subject)
            Asked.Show(subject);
    }

    private void ShowStrategy(int subject)
    {
        UIButtonName.MarkChosen(strategies, subject);
        StrategyAnswers.Show(EntriesOf(advised[subject]));
    }

    /// <summary>Opens a linked answer in the tab that it belongs to.</summary>
    private void Follow(HelpAssistantData entry)
    {
        var subject = advised.FindIndex(row => row.Class == entry.Class);
        if (subject < 0)
        {
            ShowAnswers([entry]);
            return;
        }

        ShowTab(HelpTabType.STRATEGY);
        ShowStrategy(subject);
        StrategyAnswers.ScrollTo(entry);
    }

    private void Ask()
    {
        var question = InputAskValue.Value.Trim();
        if (question.Length == 0)
            return;
        ShowAnswers(Entries.filter(row => row.KeyWords.Any(word => question.Contains(Util._T(word), StringComparison.OrdinalIgnoreCase))));
        InputAskValue.Value = "";
    }
}
