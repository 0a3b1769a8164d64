using Hufu.Engine;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>The bubble above a building of the camp. Appears when the player can collect something there.</summary>
public sealed class CampResourceHintNode : Component
{
    /// <summary>Distance by which the bubble moves up while the building is being upgraded, to make room for the upgrade's progress bar.</summary>
    private const float Lift = 36;

    public Button HintNode;
    public Sprite HintSprite;
    public Label HintNumber;
    public Node HintNormalNode;
    public Sprite HintProgress;
    public Node HintFullNode;

    /// <summary>
    /// The building whose products the player collects with this bubble. <see cref="CampType.NonCampType"/> if the bubble is for the farmland, the
    /// lumber yard, the quarry and the mine together.
    /// </summary>
    public CampType CampType;

    public void Show(bool isShown, bool isFull)
    {
        HintNode.Node.Active = isShown;
        HintSprite.SpriteName = isFull ? "CampFullBackground" : "CampAvailableBackground";
        HintNormalNode.Active = !isFull && CampType != CampType.NonCampType;
        HintNumber.Node.Active = CampType != CampType.NonCampType;
        HintFullNode.Active = isFull;
    }

    internal void Show(Store store)
    {
        var stored = store.Stored;
        Show(store.CanBeCollected, store.IsFull);

        // Don't move the bubble while the tutorial highlights it. The bubble is then on the tutorial's page and has another parent.
        if (HintNode.Node.Parent == Node)
            HintNode.Node.SetY(store.House.IsRising ? Lift : 0);
        HintProgress.FillAmount = (float)stored / store.Cap;
        HintNumber.SetNumber(Math.Min(stored, store.Room));
    }
}
