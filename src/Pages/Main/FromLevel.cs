using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>Brings out what it lies in once the ruler has a certain level, so that a newcomer sees less. Whoever points there earlier brings it out himself.</summary>
public sealed class FromLevel : PagePart
{
    public int Level { get; set; }

    protected override void Follow(Following on) => on.Hear(Player.OnPlayerLevelChanged, Refresh);

    protected override void Refresh() => Node.Parent!.Active |= Player.PlayerLevel >= Level;
}
