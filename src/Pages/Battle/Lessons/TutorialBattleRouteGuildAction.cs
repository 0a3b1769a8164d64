using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>Explains routes with pictures. Then the player draws a route from one of their legions to an enemy, and starts the attack.</summary>
public class TutorialBattleRouteGuildAction : BattleLesson
{
    /// <summary>
    /// Minimum width and height of the area around the enemy's icon in which the player can end the route. It is larger than the icon, so that the
    /// player doesn't have to hit the icon exactly.
    /// </summary>
    private const float Target = 500;

    /// <summary>Blocks taps on the buttons around the map while the player draws the route.</summary>
    public Node RouteCollider;

    public GuideBook Book;

    /// <summary>Seconds after which the lesson continues even if no route was drawn.</summary>
    protected virtual double MostSeconds => double.PositiveInfinity;

    protected override bool SpeaksAtOnce => false;

    public override void Hide()
    {
        base.Hide();
        RouteCollider.Active = false;
        ShowRoutes(true);
    }

    protected override IEnumerator<Wait> Guide()
    {
        yield return Read(Book);
        var drawn = When(RoutePage, EVENT_BATTLE_ROUTE_UI_ROUTE_END);
        var begun = When(FightPage, EVENT_BATTLE_GAME_UI_SHOW_END);
        if (Legion(DATA_BATTLE_UI_ROUTE_MY_LEGION) is { } own && Legion(DATA_BATTLE_UI_ROUTE_ENEMY_LEGION) is { } enemy)
        {
            Free(true);
            IsPatient = true;
            RouteCollider.Active = true;
            Mark(own, enemy);
            Stroke(own.Position.AsVector2(), enemy.Position.AsVector2());
            var reach = enemy.Get<HitArea>()!;
            reach.Least = Target;
            var end = Time.RealNow + MostSeconds;
            yield return Wait.Until(() => drawn.IsPast || Time.RealNow > end);
            reach.Least = 0;
            Mark(null);
            EndStroke();
            IsPatient = false;
            RouteCollider.Active = false;
            Free(false);
        }

        ShowRoutes(false);
        Say();
        yield return Press(RoutePage, DATA_BATTLE_UI_ROUTE_START_BTN, EVENT_BATTLE_UI_ROUTE_CLICK_START_BTN);
        yield return begun;
    }

    /// <summary>
    /// Shows or hides the arrows of the legions' routes. They are hidden during the last part of the lesson, because they would cross the tutorial's
    /// texts and marks.
    /// </summary>
    private static void ShowRoutes(bool isShown) =>
        BattleUIManager.Instance?.GetPage<BattleUIRoute>(BattleUIType.BATTLE_UI_ROUTE)?.Board.LineRoot.Active = isShown;

    private static Node? Legion(string key) => TutorialSystem.Instance.GetData(RoutePage, key).Alive();
}
