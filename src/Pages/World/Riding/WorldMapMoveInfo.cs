using Hufu.Engine;
using Hufu.Game.World;

namespace Hufu.Pages.World;

/// <summary>
/// Shows where the player's figure is riding, with buttons to pause and continue the ride. Belongs to the strategic map, which covers the similar
/// panel of the main screen, <see cref="MoveInfoUI"/>.
/// </summary>
public sealed class WorldMapMoveInfo : Component
{
    public MarchPanel Background;

    public bool IsShowed => Background.Node.Active;

    private static WorldPlayerNew Avatar => WorldManager.Player!;

    public void Show()
    {
        Background.Node.Active = true;
        Background.PauseButton.Click.Set(() => Switch(Avatar.Pause));
        Background.ResumeButton.Click.Set(() => Switch(Avatar.Resume));
        UpdateUI();
    }

    public void Hide() => Background.Node.Active = false;

    public void UpdateUI()
    {
        if (Errand.Now() is not { } errand)
            return;
        Background.Target.Text = errand.Place;
        Background.SetUIState(!Avatar.IsPause);
    }

    private void Switch(Action change)
    {
        change();
        UpdateUI();
    }
}
