/*
 * Keeps a selection of heroes from a list and shows its worth in soul stones. Refresh loads the
 * list and empties the selection; taps and the star menu then change it, and ShowPick recomputes
 * the counter, button and award from it. The selection is keyed by position, so it only fits the
 * list that was loaded last. The button hands it to the HeroDecompcheck page, which sends the
 * request.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Heroes;

/// <summary>Lets the player select heroes to decompose, which turns them into soul stones. At least one hero has to be kept.</summary>
public sealed class DecomposeTab : RosterTab
{
    private const uint SoulStones = 100024;

    /// <summary>The first entry of the menu selects no heroes, the second those with 4 stars, and the third those with 3 stars.</summary>
    private static readonly int[] menuStars = [0, 4, 3];

    public DropMenu DecompFilterMenu;
    public Label SoulStoneLabel;
    public Label DecompNumber;
    public Node DecompTips;
    public Node DecompAward;
    public Label DecompAwardNumber;
    public Button DecompBtn;

    /// <summary>The selected heroes, by their index in the list.</summary>
    private readonly Dictionary<int, LocalHeroDecompData> picked = [];

    private List<LocalHeroData> heroes = [];

    protected override void OnWake()
    {
        DecompFilterMenu.Chosen = place => SetDecompList(menuStars[place]);
        DecompBtn.Click.Set(() => MenuManager.Instance.showPage(HeroDecompcheck.Page, picked));
    }

    protected override void Follow(Following on) =>
        on.Hear([Player.PlayerAttributeData.OnGetAttribute, Player.PlayerAttributeData.OnAttributeChanged], UpdateSoulStone);

    protected override void Refresh()
    {
        heroes = HeroOrder.ForDecomposition(Player.Heroes);
        // The keys are positions in the previous list. Kept picks would mark whichever heroes now
        // stand at these positions.
        picked.Clear();
        DecompFilterMenu.Mark(0);
        UpdateSoulStone();
        if (!Player.PlayerAttributeData.HasUserAttr(SoulStones))
            NetHelper.reqGetUserAttr([SoulStones]);
        ShowCells(heroes.Count, fromStart: true);
        ShowPick();
    }

    protected override void Fill(Node cell, int index) => cell.Get<HeroPickCard>()!.InitData(heroes[index], picked.ContainsKey(index));

    protected override void Tapped(Node cell, int index)
    {
        if (Player.GetIsTeam(heroes[index].UID))
            return;
        // Remove returns false if the hero wasn't picked, so one tap selects the hero and the next
        // one deselects it.
        if (!picked.Remove(index))
            picked[index] = LocalHeroDecompData.GetHeroDecompDetail(heroes[index]);
        Fill(cell, index);
        ShowPick();
    }

    private void UpdateSoulStone() => SoulStoneLabel.Text = $"{Player.PlayerAttributeData.GetUserAttrValue(SoulStones)}";

    private void SetDecompList(int star)
    {
        picked.Clear();
        foreach (var (index, hero) in heroes.Index())
        {
            // Heroes in a team are left out here just as in Tapped, so neither way of selecting
            // can pick them.
            if (hero.BaseHeroData.Star == star && !Player.GetIsTeam(hero.UID))
                picked[index] = LocalHeroDecompData.GetHeroDecompDetail(hero);
        }

        RefillCells();
        ShowPick();
    }

    private void ShowPick()
    {
        var stones = picked.Values.Sum(static hero => hero.SoulStone);
        DecompNumber.Text = $"{picked.Count}/{heroes.Count}";
        // At least one hero must be picked and at least one kept: with 10 heroes, the button works
        // for 1 to 9 picks.
        DecompBtn.Disabled = picked.Count == 0 || picked.Count == heroes.Count;
        DecompTips.Active = picked.Count == 0;
        DecompAward.Active = stones > 0;
        DecompAwardNumber.Text = $"{stones}";
        if (picked.Count == heroes.Count)
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_HEROLISTUI_LACK_OF_GENERALS_PROMPT"));
    }
}
