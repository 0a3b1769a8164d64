using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Battle;

/// <summary>Explains routes with pictures, has the player draw one from a legion of his to an enemy, and lets him charge.</summary>
public class TutorialBattleRouteGuildAction : BattleLesson
{
    /// <summary>The finger needn't reach the enemy's sign exactly.</summary>
    private const float Target = 300;

    /// <summary>Lies over everything but the map while the player draws.</summary>
    public Node RouteCollider;

    public GuideBook Book;

    private bool isBookRead;
    private GuideMoment? drawn;
    private GuideMoment? started;

    /// <summary>Also while he draws: nothing takes the map from him but the lesson.</summary>
    public override bool HoldsPlayer => true;

    /// <summary>After so many seconds the lesson goes on without a route.</summary>
    protected virtual double MostSeconds => double.PositiveInfinity;

    protected override bool SpeaksAtOnce => false;

    /// <summary>Before the fight what he has chosen or drawn goes, then the map, and he is led to it again.</summary>
    public override bool GoBack()
    {
        if (base.GoBack())
            return true;
        if (!isBookRead || Battle.Fight.IsGameStart)
            return false;
        if (started is { IsPast: true })
            return true;
        var map = BattleUIManager.Instance!.GetPage<BattleUIRoute>(BattleUIType.BATTLE_UI_ROUTE)!;
        var isDrawn = drawn is { IsPast: true };
        if (!isDrawn && map.Board.LetGo())
            return true;
        if (isDrawn)
            map.Clear();
        else
            MenuManager.Instance.WaysBack.Last().Invoke();
        IsTakenBack = true;
        return true;
    }

    public override void Hide()
    {
        base.Hide();
        RouteCollider.Active = false;
    }

    protected override IEnumerator<Wait> Guide()
    {
        if (!isBookRead)
            yield return Read(Book);
        isBookRead = true;
        drawn = When(RoutePage, EVENT_BATTLE_ROUTE_UI_ROUTE_END);
        var begun = When(FightPage, EVENT_BATTLE_GAME_UI_SHOW_END);
        if (Legion(DATA_BATTLE_UI_ROUTE_MY_LEGION) is { } own && Legion(DATA_BATTLE_UI_ROUTE_ENEMY_LEGION) is { } enemy)
        {
            Say();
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

        Hush();
        started = When(RoutePage, EVENT_BATTLE_UI_ROUTE_CLICK_START_BTN);
        yield return Press(RoutePage, DATA_BATTLE_UI_ROUTE_START_BTN, started);
        yield return begun;
    }

    private static Node? Legion(string key) => TutorialSystem.Instance.GetData(RoutePage, key).Alive();
}
