/*
 * Fills a popup from the WorldMonster in InitialData and sends the player's figure to it on
 * request. The button's action is set once in _init_, so Go reads InitialData at the time of the
 * click.
 */
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.World.WorldMonster;

namespace Hufu.Pages.World;

/// <summary>Shows a target beside a road, such as bandits, and lets the player ride there.</summary>
public sealed class MonsterUI : PopupPage
{
    public Label Title;
    public Label Place;
    public Node PageCollider;
    public Button GotoButton;
    public Button CloseButton;

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, "monster_in");
        LeaveBy(PageCollider, CloseButton.Node);
        GotoButton.Click.Set(Go);
    }

    protected override void _prepare_()
    {
        if (InitialData is WorldMonster monster)
            (Place.Text, Title.Text) = Errand.To(monster);
    }

    private void Go()
    {
        // The target can be destroyed while the page is open, so this is tested on the click. The
        // page closes either way.
        if (InitialData is WorldMonster { IsDestroyed: false } monster)
        {
            if (monster.Type == MonsterType.ADVANTURE_EVENT_CONTINUEOUS_BATTLE)
                Player.AdvDataNew.isFirstReachHero = true;
            WorldManager.Player?.GotoMonster(monster.MonsterId);
        }

        Leave();
    }
}
