/*
 * Shows the challenge that it receives as InitialData and lets the player travel to the hero. It
 * keeps to that object and listens only for deletions, closing if its own challenge is among them.
 * Go finds the challenger's figure, closes the page and starts the trip.
 */
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.World.WorldMonster;

namespace Hufu.Pages.World;

/// <summary>Describes a challenger on the map. A button sends the player's figure to the challenger.</summary>
public sealed class HeroChallengeUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public Button GoButton;
    public ChallengerCard Card;

    private static LocalHeroChallengeData Challenges => Player.HeroChallengeData;

    private LocalHeroChallengeData.EventData Challenge => (LocalHeroChallengeData.EventData)InitialData!;

    protected override void _init_()
    {
        LeaveBy(ColliderObject, CloseButton.Node);
        GoButton.Click.Set(Go);
    }

    protected override void _prepare_() => Card.Show(Challenge);

    protected override void Follow(Following on) => on.Hear(Challenges.OnHeroChallengeDel, gone =>
    {
        if (gone.Contains(Challenge.Id))
            Leave();
    });

    private void Go()
    {
        // Looked up before Leave, while the page still has its challenge. If there is no figure,
        // the page closes and no trip starts.
        var figure = WorldMonsterManager.Instance?.GetWorldMonster(MonsterType.HERO_CHALLENGE, Challenge.Id);
        Leave();
        if (figure == null)
            return;
        Challenges.IsFirstReachHeroChallenge = true;
        WorldManager.Player?.GotoMonster(figure.MonsterId);
    }
}
