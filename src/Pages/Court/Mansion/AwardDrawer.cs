using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Court;

/// <summary>A sheet that slides in from the left, past which the hero steps aside: what his friendship brings.</summary>
public sealed class AwardDrawer : Component
{
    private const float SlideSeconds = 0.5f;

    /// <summary>How far the sheet comes out, and how far the hero moves.</summary>
    private const float SheetWay = 604;
    private const float HeroWay = 250;

    public Node AwardInfo;
    public Node CenterInfo;
    public Button ToggleBtn;
    public AwardStrip LevelUpAward;
    public AwardStrip ReturnAward;

    public bool IsOut { get; private set; }

    /// <summary>It begins closed.</summary>
    public void Show(Host host)
    {
        LevelUpAward.ShowNextLevel(host, "LOC_UI_VISIT_MANSION_ACTION_NEXT_FRIENDSHIP_LEVEL_UP_DESC");
        ReturnAward.ShowReturnGift(host);
        Slide(isOut: false, seconds: 0);
    }

    /// <summary>False if it was closed already.</summary>
    public bool Close()
    {
        if (!IsOut)
            return false;
        Slide(isOut: false, SlideSeconds);
        return true;
    }

    protected override void OnWake() => ToggleBtn.Click.Set(() => Slide(!IsOut, SlideSeconds));

    private void Slide(bool isOut, float seconds)
    {
        IsOut = isOut;
        Move(AwardInfo, SheetWay);
        Move(CenterInfo, HeroWay);

        void Move(Node node, float way)
        {
            var place = Vector3.UnitX * (isOut ? way : 0);
            Tween.StopAll(node);
            if (seconds == 0)
                node.LocalPosition = place;
            else
                Tween.Move(node, place, seconds, local: true).Ease(Easing.InOutBack).InRealTime();
        }
    }
}
