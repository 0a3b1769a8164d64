using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Court;

/// <summary>A panel that slides in from the left and shows the awards for a hero's friendship. The hero's picture moves aside for it.</summary>
public sealed class AwardDrawer : Component
{
    private const float SlideSeconds = 0.5f;

    /// <summary>Distance that the panel slides. The hero's picture moves by <see cref="HeroWay"/>.</summary>
    private const float SheetWay = 604;
    private const float HeroWay = 250;

    public Node AwardInfo;
    public Node CenterInfo;
    public Button ToggleBtn;
    public AwardStrip LevelUpAward;
    public AwardStrip ReturnAward;

    public bool IsOut { get; private set; }

    /// <summary>Fills the panel and leaves it closed.</summary>
    public void Show(Host host)
    {
        LevelUpAward.ShowNextLevel(host, "LOC_UI_VISIT_MANSION_ACTION_NEXT_FRIENDSHIP_LEVEL_UP_DESC");
        ReturnAward.ShowReturnGift(host);
        Slide(isOut: false, seconds: 0);
    }

    /// <summary>Closes the panel. Returns false if the panel was already closed.</summary>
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
