/*
 * InitData fills a row of the robber list from one band, and both buttons lead through FlyTo.
 * FlyTo finds the band's figure, hides the list and moves the camera there; for an attack it then
 * opens the guard's details. FigureOf also serves ResourceMonster, which uses it to measure
 * distances.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.World.WorldMonster;

namespace Hufu.Pages.World;

/// <summary>
/// One row of the list of robber bands.
/// </summary>
public sealed class ResourceMonsterItem : Component
{
    /// <summary>
    /// Distances below this count as very near; from here up to Far they count as near.
    /// </summary>
    private const float Near = 500;
    private const float Far = 1000;

    public Image Icon;
    public Sprite Kind;
    public Label Name;
    public Label Level;
    public ProgressBar Soldiers;
    public Label SoldiersLabel;
    public Label Distance;
    public CountdownLabel Leaving;
    public Button PositionButton;
    public Button AttackButton;

    /// <summary>
    /// Null if there is no monster manager or it has no figure for this band.
    /// </summary>
    public static WorldMonster? FigureOf(ResourceMonsterData monster) =>
        WorldMonsterManager.Instance?.GetWorldMonster(MonsterType.RESOURCE_MONSTER, monster.ResourceSoldier.Enemyid);

    /// <summary>
    /// Expects monster.Distance to be up to date; ResourceMonster.Sort sets it before it fills the
    /// rows.
    /// </summary>
    public void InitData(ResourceMonsterData monster)
    {
        var band = monster.ResourceSoldier;
        var left = Util.GetResourceSoldierNum(monster, isMax: false) / Const.SoldierToHealth;
        var all = Util.GetResourceSoldierNum(monster, isMax: true) / Const.SoldierToHealth;
        Name.Text = Util.GetResourceEnemyType((int)band.Enemytype);
        Level.Text = Wording.Level((int)band.Enemylevel);
        Kind.SpriteName = Util.GetResSprNameByType((int)band.Enemytype);
        // Without battle data or enemies there is no leader to show, and the next line hides the
        // icon.
        Icon.Texture = monster.ResourceBattleData?.Enemys is [var leader, ..] ? ResourceManager.getEnemyIcon((int)leader.Id) : null;
        Icon.Node.Active = Icon.Texture != null;
        // A band with a maximum of 0 shows an empty bar instead of dividing by zero.
        Soldiers.Value = all == 0 ? 0 : (float)left / all;
        SoldiersLabel.Text = $"{left}/{all}";
        // The cases are tried from the top: 499 is very near, 500 is near and 1000 is already far.
        var (reach, color) = monster.Distance switch
        {
            < Near => ("LOC_UI_RESOURCEMONSTERITEM_VERY_NEAR", "55DA3B"),
            < Far => ("LOC_UI_RESOURCEMONSTERITEM_NEAR", "DDE634"),
            _ => ("LOC_UI_RESOURCEMONSTERITEM_FAR", "EE7927"),
        };
        Distance.Text = Util._T(reach);
        Distance.Color = Color.Parse(color);
        Leaving.Write = static seconds => Util.Fill("LOC_UI_RESOURCEMONSTERITEM_LEAVE", Util.ConvertSecondToCdTime(seconds, showHour: true, showSecond: true));
        Leaving.StartUntil(band.Enemyovertime);
        PositionButton.Click.Set(() => FlyTo(monster, null));
        AttackButton.Click.Set(() =>
        {
            if (BattleLevel.Allows(monster, "LOC_UI_RESOURCEMONSTERITEM_LEVEL_NOT_ENOUGH"))
                FlyTo(monster, static guard => guard.ShowGuardInfo());
        });
    }

    /// <summary>
    /// Without a figure nothing happens and the list stays open. Otherwise the list is hidden
    /// first, and arrived runs when the camera movement calls back; null means that only the camera
    /// moves.
    /// </summary>
    private static void FlyTo(ResourceMonsterData monster, Action<WorldMonster>? arrived)
    {
        if (FigureOf(monster) is not { } figure)
            return;
        MenuManager.Instance.hidePage(Const.Menu.PAGE_RESOURCE_MONSTER);
        Util.MoveToTargetPosition(figure.Node.Position, () => arrived?.Invoke(figure));
    }
}
