using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.World;

/// <summary>A panel on the main screen while the player's figure is on the road. Lets the player stop, continue or return home.</summary>
public sealed class MoveInfoUI : MenuPanel
{
    public MarchPanel March;
    public Node Quest;
    public Label RelatedQuest;
    public Button CampCityButton;

    private static WorldPlayerNew Avatar => WorldManager.Player!;

    protected override void _init_()
    {
        March.PauseButton.Click.Set(static () => Avatar.Pause());
        March.ResumeButton.Click.Set(static () => Util.MoveToTargetPosition(Avatar.Position, Avatar.Resume));
        CampCityButton.Click.Set(static () =>
        {
            ChangeTarget();
            Util.MoveToTargetPosition(Avatar.Position, Avatar.ReturnFromMonster);
        });
        SetUIState(isMoving: true);
    }

    protected override void _prepare_() => UpdateUI(InitialData as EventArgs);

    protected override void Follow(Following on) => on.Hear(Const.UIEvents.EVENT_MOVE_INFO_UPDATE_UI, (EventArgs args) => UpdateUI(args));

    /// <summary>
    /// Cancels the automatic opening of a building after a journey. Some features, for example quests, send the player's figure to a city and then
    /// open a building there. Call this method when the figure gets a new destination, so that the building doesn't open.
    /// </summary>
    private static void ChangeTarget() => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_QUEST_CHANGE_TARGET);

    private void UpdateUI(EventArgs? args)
    {
        if (Player.CurrentCityId != -1)
            return;
        if (Player.TargetType == TargetType.TARGET_MONSTER || Errand.IsAdventure)
            ChangeTarget();
        if (Errand.Now((args as MenuHelper.MoveInfoUIArgs)?.moveInfoType) is { } errand)
        {
            (March.Target.Text, RelatedQuest.Text) = errand;
            Quest.Active = errand.HasReason;
        }

        SetUIState(!Avatar.IsPause);
    }

    private void SetUIState(bool isMoving)
    {
        March.SetUIState(isMoving);
        CampCityButton.Node.Active = !isMoving;
    }
}
