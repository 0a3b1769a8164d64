/*
 * The page remembers only the id of the band and looks the record up anew on each use, so it
 * notices when the band is gone. Opening fills the name, level, awards and heroes. After that,
 * item changes refresh the warrant count, and changes of this band either refresh the heroes or
 * close the page. The attack button checks the player's level before it leads to the choice of
 * teams.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.World;

/// <summary>The details of one band of robbers: its heroes, what it guards, and a button to attack it.</summary>
public sealed class ResourceMonsterInfo : PopupPage
{
    /// <summary>Id of the item that each attack uses up.</summary>
    private const int Warrant = 5552;

    public Node ColliderObject;
    public Button CloseButton;
    public Button AttackButton;
    public Label Name;
    public Label MonsterLevel;
    public Label LevelLabel;
    public Label SoldierLabel;
    public Label PowerLabel;
    public Image WarrantIcon;
    public Label ItemCount;
    public Image Painting;
    public TeamInfoIcon[] Enemies;
    public Spoils Awards;

    /// <summary>
    /// Stays as it was when the page is prepared without a WorldMonster, so the page then shows the
    /// same band again.
    /// </summary>
    private ulong monsterId;

    /// <summary>
    /// Null once the band is no longer in the player's data.
    /// </summary>
    private ResourceMonsterData? Monster => Player.GetResourceMonsterData(monsterId);

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        WarrantIcon.Texture = ResourceManager.getItemIcon(Warrant);
        Door.To(AttackButton, PAGE_PLAYER_RESOURCE_CHOOSE, () =>
        {
            // If the level is too low, Allows shows the refusal itself and nothing else happens.
            if (Monster is { } monster && BattleLevel.Allows(monster, "LOC_UI_RESOURCEMONSTERINFO_LEVEL_NOT_ENOUGH"))
                MenuHelper.ShowPlayerResourceChoosePage(PageName, monsterId);
        });
    }

    protected override void _prepare_()
    {
        monsterId = (InitialData as WorldMonster)?.DataUID ?? monsterId;
        BattleLevel.Ask(this, () => LevelLabel.Text = BattleLevel.Text);
        ShowWarrants();
        if (Monster is not { ResourceSoldier: var band } monster)
            return;
        Name.Text = Util.GetResourceEnemyType((int)band.Enemytype);
        MonsterLevel.Text = $"{band.Enemylevel}";
        // The level picks the row and the enemy type the place in its AwardID list. A missing row
        // or place gives 0.
        Awards.Show(ResourcesSoldierAwardTable.Instance.find(row => row.Level == band.Enemylevel)?.AwardID.ElementAtOrDefault((int)band.Enemytype) ?? 0);
        ShowEnemies(monster);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnItemsChanged, ShowWarrants);
        on.Hear(Player.OnResourceMonsterChange, ids =>
        {
            // The event names all changed bands, so changes of other bands are ignored.
            if (!ids.Contains(monsterId))
                return;
            if (Monster is { } monster)
            {
                ShowEnemies(monster);
                return;
            }

            Leave();
            Tip.Say("LOC_UI_RESOURCEMONSTERINFO_HAS_DIED");
        });
    }

    /// <summary>
    /// Compares the stock with the 1 warrant that an attack costs. An item the player doesn't have
    /// counts as 0.
    /// </summary>
    private void ShowWarrants() => ItemCount.Text = Verdict.Stock(Player.GetPropByid(Warrant)?.Number ?? 0, 1);

    /// <summary>
    /// Fills one icon per enemy and adds up soldiers and power on the way. The sums cover only
    /// enemies that have an icon.
    /// </summary>
    private void ShowEnemies(ResourceMonsterData monster)
    {
        IList<BattleEnemy> enemies = monster.ResourceBattleData?.Enemys ?? [];
        var soldiers = 0;
        var power = 0L;
        foreach (var (place, icon) in Enemies.Index())
        {
            icon.Node.Active = place < enemies.Count;
            if (place >= enemies.Count)
                continue;
            var hero = new LocalHeroData();
            hero.InitFromBattleEnemy(enemies[place]);
            icon.Init(hero, 1 - enemies[place].SoldierHp);
            icon.Icon.Texture = ResourceManager.getEnemyIcon((int)enemies[place].Id);
            // SoldierHp works as the share already lost: 1000 with a SoldierHp of 0.25 adds 750.
            // The cast drops the fraction for each hero.
            soldiers += (int)(hero.GetCurrentFourProperties(FourPropertiesType.TYPE_SOLDIERS) * (1 - enemies[place].SoldierHp));
            power += hero.GetCurrentPower();
        }

        // The sum is in health, so it is converted to soldiers only here, once for all heroes.
        SoldierLabel.Text = $"{soldiers / Const.SoldierToHealth}";
        PowerLabel.Text = $"{power}";
        if (enemies is [var leader, ..])
            Painting.Texture = ResourceManager.getTexture(ResourceManager.getEnemyPaintAssetPath((int)leader.Id));
    }
}
