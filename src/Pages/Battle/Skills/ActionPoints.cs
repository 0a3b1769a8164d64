using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.Pages.Battle;

/// <summary>A row of slots for action points. The points that a hero has are lit.</summary>
public sealed class ActionPoints : Component
{
    public Node[] Slots;
    public Node[] Lights;

    /// <summary>Returns the number of action points to show to the player, rounded down.</summary>
    /// <param name="actionPoints">Action points as the fight counts them. <see cref="GameBattleConfig.AP_PER_POINT"/> of them are shown as one
    /// point.</param>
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
