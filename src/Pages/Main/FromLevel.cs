using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>
/// Brings out what it lies in once the ruler has a certain level, so that a newcomer sees less. Whoever points there earlier brings it out himself,
/// and where a player has once seen it, he finds it from then on.
/// </summary>
public sealed class FromLevel : PagePart
{
    private const int Seen = 1;

    public int Level { get; set; }

    private bool IsReached => Player.PlayerLevel >= Level;

    private string Key => $"Seen{Player.PlayerId.ToString(CultureInfo.InvariantCulture)}{Node.Parent!.Name}";

    protected override void OnEnable()
    {
        if (!IsReached)
            Preferences.Set(Key, Seen);
    }

    protected override void Follow(Following on) => on.Hear(Player.OnPlayerLevelChanged, Refresh);

    protected override void Refresh() => Node.Parent!.Active |= IsReached || Preferences.GetInt(Key) == Seen;
}
