using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>A row of slots for action points, of which those are lit that a hero has.</summary>
public sealed class ActionPoints : Component
{
    public Node[] Slots;
    public Node[] Lights;

    /// <summary>Only whole points are shown.</summary>
    public static int Of(float actionPoints) => (int)(actionPoints / GameBattleConfig.AP_PER_POINT);

    /// <summary>Shows as many slots as something costs.</summary>
    public void SetCost(float cost)
    {
        for (var i = 0; i < Slots.Length; i++)
            Slots[i].Active = i < Of(cost);
        Node.Get<Grid>()!.Reposition();
    }

    public void Light(float held)
    {
        for (var i = 0; i < Lights.Length; i++)
            Lights[i].Active = i < Of(held);
    }
}
