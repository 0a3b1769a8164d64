using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>Shows the atlas, a catalog of all heroes. The player can activate heroes here to get bonuses.</summary>
public sealed class AtlasTab : FilteredTab
{
    /// <summary>Whether the heroes are sorted by when the player first got them. The choice is kept until the player logs out.</summary>
    private static bool isTimeSort;

    public UIButtonName GetTimeBtn;

    /// <summary>Filter buttons in the order of <see cref="SoldierType"/>. Several can be selected at the same time.</summary>
    public UIButtonName[] LegionBtns;

    private readonly HashSet<SoldierType> legions = [];
    private List<LocalHeroData> heroes = [];

    protected override void OnWake()
    {
        base.OnWake();
        Events.Of(GetTimeBtn).Click.Set(() =>
        {
            isTimeSort = !isTimeSort;
            TutorialSystem.Instance.OnEvent -= ResetSort;
            TutorialSystem.Instance.OnEvent += ResetSort;
            Rebuild();
        });
        UIButtonName.LetChoose(LegionBtns, type =>
        {
            legions.SymmetricExceptWith([(SoldierType)type]);
            Rebuild();
        });
    }

    protected override void Follow(Following on)
    {
        base.Follow(on);
        on.Hear(Player.OnGetNewHeroOrActiveHero, RefillCells);
    }

    protected override void Refresh()
    {
        legions.Clear();
        Rebuild();
    }

    protected override void Rebuild()
    {
        GetTimeBtn.SetSelectedState(isTimeSort);
        for (var type = 0; type < LegionBtns.Length; type++)
            LegionBtns[type].SetSelectedState(legions.Contains((SoldierType)type));
        heroes = HeroOrder.GetConfigHeros().FindAll(hero => Filter.Passes(hero) && (legions.Count == 0 || legions.Contains(hero.BaseHeroData.SoldierType)));
        if (isTimeSort)
            heroes = HeroOrder.ByArrival(heroes);
        ShowCells(heroes.Count, fromStart: true);
        if (!isTimeSort || legions.Count == 0)
            CardWrapContent.MoveActualIndexPos(Math.Max(0, heroes.FindIndex(HeroMapItem.CanActivate)));
    }

    protected override void Fill(Node cell, int index) => cell.Get<HeroMapItem>()!.InitData(heroes[index]);

    protected override void Tapped(Node cell, int index) => MenuHelper.ShowFeastHeroPage(heroes[index], heroes);

    private static void ResetSort(string type, string name, EventArgs args)
    {
        if (type.Length == 0 && name == TutorialSystem.LogoutEventName)
            isTimeSort = false;
    }
}
