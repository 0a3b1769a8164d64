namespace Hufu.Pages.Battle;

/// <summary>Holds nobody at the map who doesn't care to draw.</summary>
public sealed class TutorialBattleRouteGuildActionN1 : TutorialBattleRouteGuildAction
{
    protected override double MostSeconds => 10;
}
