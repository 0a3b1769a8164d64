using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Shows how a level has increased: the old and the new number, and after a moment an arrow.</summary>
public sealed class SfxNumberUpdate : Component
{
    private const float ArrowDelay = 1.5f;

    public Label[] MeshBefore;
    public Label[] MeshCurrent;
    public Node Arrow;

    /// <summary>The digits of the old number, one for each label. Labels whose digit is -1 are hidden.</summary>
    public int[] NumBefore { get; set; } = [-1, -1, -1];

    public int[] NumCurrent { get; set; } = [-1, -1, -1];

    /// <summary>Whether the next call of <see cref="UpdateNumbers"/> also shows the arrow. The arrow appears a moment after the call.</summary>
    public bool isStart { get; set; } = true;

    /// <summary>Shows each digit in its label, and hides the labels whose digit is -1.</summary>
    public static void UpdateItem(Label[] places, int[] nums)
    {
        for (var i = 0; i < Math.Min(places.Length, nums.Length); i++)
        {
            places[i].Node.Active = nums[i] >= 0;
            places[i].Text = $"{nums[i]}";
        }

        places[0].Node.Parent?.Get<Grid>()?.Reposition();
    }

    public void UpdateNumbers()
    {
        UpdateItem(MeshBefore, NumBefore);
        UpdateItem(MeshCurrent, NumCurrent);
        if (!isStart)
            return;
        isStart = false;
        CancelLater(SetArrowState);
        CallLater(ArrowDelay, SetArrowState);
    }

    public void SetArrowState() => Arrow.Active = true;

    protected override void OnEnable() => UpdateNumbers();
}
