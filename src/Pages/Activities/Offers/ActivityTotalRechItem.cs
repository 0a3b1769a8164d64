using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;

namespace Hufu.Pages.Activities;

/// <summary>A chest that the player can open when the sum of their payments has reached a certain amount.</summary>
public sealed class ActivityTotalRechItem : Component
{
    public Node Light;
    public Node Chosen;
    public Sprite Box;
    public Label Number;

    public ActivityStage Stage { get; private set; }

    /// <summary>Whether the award is earned and not yet claimed.</summary>
    public bool IsReady => Light.Active;

    public void initData(ActivityStage stage, int amount, bool isTaken)
    {
        Stage = stage;
        Box.SpriteName = BoxLook.Of(amount >= stage.Need, isTaken);
        Light.Active = amount >= stage.Need && !isTaken;
        Number.Text = Util.GetAccumulatedPriceNumByLang(stage.Need);
    }
}
