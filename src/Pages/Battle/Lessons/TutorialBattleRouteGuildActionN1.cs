namespace Hufu.Pages.Battle;

/// <summary>The lesson about routes with a time limit, so that players who don't want to draw a route can continue.</summary>
public sealed class TutorialBattleRouteGuildActionN1 : TutorialBattleRouteGuildAction
{
    protected override double MostSeconds => 10;
}
