/*
 * Open is the way in: it requests the battle data of all bands and shows the page only when every
 * answer is there. From then on Sort does the work: it measures the distances, orders the bands
 * and fills the rows. It runs on opening, on a tap on a sort button and on each change of the
 * bands. The switch for award marks works on a flag in WorldData, so its state outlives the page.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using ResourceType = Hufu.Tables.ResourceType;

namespace Hufu.Pages.World;

/// <summary>Lists the bands of robbers that the player's teams can fight on the map. The list is sorted by level or by distance.</summary>
public sealed class ResourceMonster : PopupPage
{
    /// <summary>
    /// Index of the sort button for the level. Any other index sorts by distance.
    /// </summary>
    private const int ByLevel = 0;

    public Node ColliderObject;
    public Button CloseButton;
    public Button ShowWorldResBtn;
    public UIButtonName[] SortButtons;
    public Toggle AwardMarks;
    public Label LevelLabel;
    public UIBetterWrapContent MonsterWrapContent;
    public Node NoMonsters;

    /// <summary>
    /// The order chosen last, kept so that a change of the bands doesn't throw the player back to
    /// the order by level.
    /// </summary>
    private int order;

    private static List<ResourceMonsterData> Monsters => Player.ResourceMonsterData;

    /// <summary>Requests the heroes and soldiers of all bands of robbers, and opens the page when the server has sent them.</summary>
    public static void Open(Action opened)
    {
        var awaited = Monsters.Select(static monster => monster.ResourceSoldier.Enemyid).ToHashSet();
        // Without bands no request goes out and no answer would arrive, so the page opens at once.
        if (awaited.Count == 0)
        {
            Show();
            return;
        }

        // The wait is set up before the requests are sent, so that no answer is missed.
        MenuHelper.AwaitModel(MessageId.ReqBattle, Player.OnResourceMonsterChange, AreAllKnown, _ => Show());
        Monsters.ForEach(static monster => NetHelper.reqBattle((long)monster.ResourceSoldier.Enemybattleid));

        // Crosses off the bands named in a notification. If 1 and 2 are awaited, a notice about 1
        // returns false and a later one about 2 returns true; ids that aren't awaited change
        // nothing.
        bool AreAllKnown(List<ulong> told)
        {
            awaited.ExceptWith(told);
            return awaited.Count == 0;
        }

        void Show()
        {
            MenuManager.Instance.showPage(Const.Menu.PAGE_RESOURCE_MONSTER);
            // Runs only once the list is shown; callers pass their own Leave here, so they stay
            // open during the wait.
            opened();
        }
    }

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        UIButtonName.LetChoose(SortButtons, Sort);
        AwardMarks.Changed.Add(isOn =>
        {
            WorldData.Instance.ShowsAwardMarks = isOn;
            Monsters.ForEach(monster => WorldNamePanel.Instance?.UpdateResuMonstAwardIcon(monster.ResourceSoldier.Enemyid, isOn));
        });
        ShowWorldResBtn.Click.Set(() =>
        {
            MenuManager.Instance.showPage(Const.Menu.PAGE_RESOURCE_LIST_UI, ResourceType.RESOURCE_ALL);
            Leave();
        });
    }

    protected override void _prepare_()
    {
        AwardMarks.Value = WorldData.Instance.ShowsAwardMarks;
        BattleLevel.Ask(this, () => LevelLabel.Text = BattleLevel.Text);
        Sort(ByLevel);
    }

    protected override void Follow(Following on) => on.Hear(Player.OnResourceMonsterChange, () => Sort(order));

    private void Sort(int by)
    {
        order = by;
        var camp = CityFacts.Place(WorldCityCityTable.Instance.findById(Player.CampCityId)) ?? default;
        // The distances are written into the shared records, where ResourceMonsterItem reads them
        // to word the distance. This must happen before the sorting and the filling of rows. A
        // band without a figure on the map gets 0.
        foreach (var monster in Monsters)
            monster.Distance = ResourceMonsterItem.FigureOf(monster) is { } figure ? Vector3.Distance(camp, figure.Node.Position) : 0;
        // The sort is stable, so bands of equal level or distance keep the order they have in the
        // player's data.
        List<ResourceMonsterData> sorted = [.. Monsters.OrderBy(monster => by == ByLevel ? monster.ResourceSoldier.Enemylevel : monster.Distance)];
        UIButtonName.MarkChosen(SortButtons, by);
        NoMonsters.Active = sorted.Count == 0;
        MonsterWrapContent.Show(sorted, static (ResourceMonsterItem row, ResourceMonsterData monster) => row.InitData(monster));
    }
}
