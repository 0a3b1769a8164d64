using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Advances a fight by one step per frame.</summary>
internal sealed class FightClock : Component
{
    public required Fight Fight { get; init; }

    protected override void OnUpdate() => Fight.Step();
}
