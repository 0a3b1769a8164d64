using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Moves a fight on with the frames.</summary>
internal sealed class FightClock : Component
{
    public required Fight Fight { get; init; }

    protected override void OnUpdate() => Fight.Step();
}
