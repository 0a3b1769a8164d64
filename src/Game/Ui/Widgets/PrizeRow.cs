using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <summary>
/// Shows the contents of an award as a row of boxes. If some contents are random, a button opens a list of them. To show the row on a page, add the
/// part "prizes" to the page's layout.
/// </summary>
public sealed class PrizeRow : Component
{
    private const uint ExtraEntry = 1;

    public Grid Root;
    public PropItemBox[] Boxes;
    public Button RandomAwardItem;

    /// <summary>Maximum width of the row. If the row is wider, it is scaled down. 0 means that there is no maximum.</summary>
    public float Room { get; set; }

    /// <summary>Whether the player has already received the award.</summary>
    public bool IsEarned { get; set; }

    /// <summary>Shows an award of the design tables. If there is no such award, the row is empty.</summary>
    public void Show(int awardId, int round = 1)
    {
        var all = Util.GetCommonAwardData(awardId, round) ?? [];
        RandomAwardItem.Node.Active = all.Exists(static item => !item.IsCertainDrop);
        RandomAwardItem.Click.Set(() => MenuManager.Instance.showPage(PAGE_RANDOM_AWARD_UI, all));
        Fill(all.Where(static item => item.IsCertainDrop), static (box, item) => box.InitAward(item.Type, item.Number, item.Id, level: 1));
    }

    /// <summary>Shows an award that the server has sent. If it contains the same item several times, a single box shows the sum.</summary>
    public void Show(Award? award)
    {
        RandomAwardItem.Node.Active = false;
        var portions = award?.Items.Where(static item => item.Num > 0).GroupBy(static item => (item.Type, item.Id, item.Isext));
        Fill(portions ?? [], (box, things) =>
        {
            box.InitAward((AwardItemType)things.Key.Type, (int)things.Sum(static item => item.Num), (int)things.Key.Id, level: 1, isShowDetailBuyButton: !IsEarned);
            if (things.Key.Isext == ExtraEntry)
                box.SetIsExt();
        });
    }

    /// <summary>Shows heroes with their levels.</summary>
    public void Show(IEnumerable<simHero> heroes)
    {
        RandomAwardItem.Node.Active = false;
        Fill(heroes.Where(static hero => HeroHeroTable.Instance.findById(hero.Hid) != null),
            static (box, hero) => box.InitAward(AwardItemType.HERO, 1, hero.Hid, hero.Lv));
    }

    private void Fill<TThing>(IEnumerable<TThing> things, Action<PropItemBox, TThing> show)
    {
        foreach (var box in Boxes)
            box.Node.Active = false;
        foreach (var (box, thing) in Boxes.Zip(things))
        {
            box.Node.Active = true;
            box.ActiveTag?.Active = false;
            show(box, thing);
        }

        Root.Reposition();
        Root.Node.LocalScale = new Vector3(Room > 0 ? Math.Min(1, Room / (Root.Count * Root.CellWidth)) : 1);
    }
}
