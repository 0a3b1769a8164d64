using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>A row of slots for action points. The points that a hero has are lit.</summary>
public sealed class ActionPoints : Component
{
    public Node[] Slots;
    public Node[] Lights;

    /// <summary>Converts action points as the fight counts them to the points that players see. Rounds down.</summary>
    public static int Of(float actionPoints) => (int)(actionPoints / GameBattleConfig.AP_PER_POINT);

    /// <summary>Shows one slot for each point of the cost.</summary>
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
