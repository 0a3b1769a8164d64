/*
 * Gives each button a sort key for the board that opened the panel. A click passes the key to the
 * board's SortBy, where smaller keys come first, and hides the panel.
 */
using Hufu.Engine;
using NetMsg;
using Category = Hufu.Tables.QuestType;

namespace Hufu.Pages.Quests;

/// <summary>Buttons that sort the posted quests by rank or type, or move the quests of one category to the top.</summary>
public sealed class WarTaskSort : Component
{
    public Button RankButton;
    public Button TypeButton;
    public Button BuildButton;
    public Button ExplortButton;
    public Button VisitButton;
    public Node ColliderButton;

    public void Open(PutOutTaskPanelUI board)
    {
        Offer(RankButton, PostedQuests.RankOf);
        Offer(TypeButton, static posted => (int)posted.Type);
        Offer(BuildButton, First(Category.CONSTRUCT));
        Offer(ExplortButton, First(Category.MILITARY));
        Offer(VisitButton, First(Category.PERSONNEL));
        Events.Of(ColliderButton).Click.Set(Close);
        Node.Active = true;

        void Offer(Button choice, Func<RewardQuest, int> key) => choice.Click.Set(() =>
        {
            board.SortBy(key);
            Close();
        });
    }

    public void Close() => Node.Active = false;

    /// <summary>
    /// The chosen category gets 0, and other quests or those without a table row get 1. As the sort
    /// is stable, military A, construct B, construct C becomes B, C, A.
    /// </summary>
    private static Func<RewardQuest, int> First(Category category) => posted => PostedQuests.RowOf(posted)?.Type == category ? 0 : 1;
}
