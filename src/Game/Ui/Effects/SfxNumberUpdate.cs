using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Shows a level before and after it increased, digit by digit, with an arrow that appears later.</summary>
public sealed class SfxNumberUpdate : Component
{
    private const float ArrowDelay = 1.5f;

    public Label[] MeshBefore;
    public Label[] MeshCurrent;
    public Node Arrow;

    /// <summary>Digits of the old number; -1 for an empty place.</summary>
    public int[] NumBefore { get; set; } = [-1, -1, -1];

    public int[] NumCurrent { get; set; } = [-1, -1, -1];

    /// <summary>Whether the arrow still has to be scheduled.</summary>
    public bool isStart { get; set; } = true;

    /// <summary>Shows the digits, without gaps for empty places.</summary>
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
