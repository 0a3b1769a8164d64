using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Shows a level before and after it rose, in digits of a sheet with five columns, with an arrow that comes later.</summary>
public sealed class SfxNumberUpdate : Component
{
    private const float ArrowDelay = 1.5f;
    private const int FirstWithTwoDigits = 10;

    public Image[] MeshBefore;
    public Image[] MeshCurrent;
    public Node Arrow;
    public Node Title;

    /// <summary>Digits of the old number; -1 for an empty place.</summary>
    public int[] NumBefore { get; set; } = [];

    public int[] NumCurrent { get; set; } = [];

    /// <summary>The arrow has still to be announced.</summary>
    public bool isStart { get; set; } = true;

    public static void UpdateItem(Image[] textures, int[] nums)
    {
        for (var i = 0; i < Math.Min(textures.Length, nums.Length); i++)
        {
            textures[i].Node.Active = nums[i] >= 0;
            if (nums[i] >= 0)
                textures[i].Uv = new Rect(0.2f * (nums[i] % 5), nums[i] < 5 ? 0.5f : 0, 0.2f, 0.5f);
        }
    }

    public void UpdateNumbers()
    {
        Arrow.LocalPosition = new Vector3(PlayerData.Instance.PlayerLevel >= FirstWithTwoDigits ? 20 : 35, 123.5f, 0);
        Title.LocalPosition = new Vector3(52, 250, 0);
        UpdateItem(MeshBefore, NumBefore);
        UpdateItem(MeshCurrent, NumCurrent);
        if (!isStart)
            return;
        isStart = false;
        CancelLater(SetArrowState);
        CallLater(ArrowDelay, SetArrowState);
    }

    public void SetArrowState() => Arrow.Active = true;

    protected override void OnUpdate() => UpdateNumbers();
}
