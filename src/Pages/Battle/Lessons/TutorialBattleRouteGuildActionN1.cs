namespace Hufu.Pages.Battle;

/// <summary>
/// A variant of the lesson about drawing routes. It ends after 10 seconds, so that players who don't want to draw a route can continue.
/// </summary>
public sealed class TutorialBattleRouteGuildActionN1 : TutorialBattleRouteGuildAction
{
    protected override double MostSeconds => 10;
}
