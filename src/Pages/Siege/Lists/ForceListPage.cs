/*
 * Requests a list of forces through the subclass's Fetch, whose answer goes to Refresh. Refresh
 * rebinds the cells to the new data and starts FadeIn, which reveals them one after another. Until
 * FadeIn sets mIsInAnimationEnd, the refresh button does nothing.
 */
namespace Hufu.Pages.Siege;

/// <summary>Base class of pages with a list of forces, which is requested from the battle server.</summary>
public abstract class ForceListPage : PopupPage
{
    private const float SecondsOfFade = 0.1f;

    public UIBetterScrollView AgentScrollView;
    public UIBetterWrapContent AgentWrapContent;
    public Label AgentNumbers;
    public Button RefreshButton;
    public Button CloseButton;
    public Node ColliderObject;
    public Node EmptyTip;

    private bool mIsInAnimationEnd;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        RefreshButton.Click.Set(() =>
        {
            if (mIsInAnimationEnd)
                Fetch();
        });
    }

    /// <summary>Requests the list and passes it to <see cref="Refresh"/>.</summary>
    protected abstract void Fetch();

    /// <summary>Clears the list and requests it again.</summary>
    protected void FetchAnew()
    {
        Refresh(0, static (_, _) => { });
        // Refresh turns the tip on for a count of 0, but the list isn't known to be empty until
        // the answer arrives.
        EmptyTip.Active = false;
        Fetch();
    }

    protected void Refresh(int count, Action<WorldWarSceneBlockInfoInfo, int> fill)
    {
        mIsInAnimationEnd = false;
        EmptyTip.Active = count == 0;
        AgentWrapContent.MaxSize = 0;
        AgentNumbers.SetNumber(count);
        AgentWrapContent.onUpdateItem = cell =>
        {
            if (cell.actualIndex >= count)
                return;
            fill(cell.trans.Get<WorldWarSceneBlockInfoInfo>()!, cell.actualIndex);
            // Cells filled before the fade has finished start invisible, and FadeIn reveals them.
            // Later ones, such as those scrolled into view, appear at once.
            cell.trans.Get<Widget>()!.Alpha = mIsInAnimationEnd ? 1 : 0;
        };
        AgentWrapContent.MaxSize = count;
        AgentWrapContent.ResetChildPosition();
        AgentScrollView.ResetToStart();
        AgentWrapContent.UpdateAllItem();
        // Stops the previous list's fade, which would otherwise set mIsInAnimationEnd too early.
        StopTasks();
        StartTask(FadeIn());
    }

    private IEnumerator<Wait> FadeIn()
    {
        // The array is a snapshot, because the loop runs over several frames.
        foreach (var cell in AgentWrapContent.Items.Where(static cell => cell.trans.Active).OrderBy(static cell => cell.actualIndex).ToArray())
        {
            MenuHelper.AddTweenAlpha(cell.trans, SecondsOfFade, 0, 1);
            yield return Wait.Frame;
        }

        mIsInAnimationEnd = true;
    }
}
