using System.Numerics;
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>A button of the main screen with its marks: a red dot for news, a lock, and the effects for a newly opened feature.</summary>
public sealed class MainButton : Component
{
    private const float TipDelay = 1.5f;
    private const string UrgentPoint = "RedPoint";
    private const string QuietPoint = "GoldPoint";

    public Sprite Icon;

    /// <summary>The button's caption.</summary>
    public Label? Label;

    public Node Lock;
    public Node Tip;
    public Node FuncOpenTip;
    public Node UnlockEffect;

    /// <summary>Effect on buttons that hand out gifts; null for all other buttons.</summary>
    public Node? Shine;

    private int tipTimer = -1;

    /// <summary>Whether the icon shakes to get the player's attention.</summary>
    public bool Shakes
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            var vibration = UIAnimationController.Get(Icon.Node);
            if (value)
            {
                vibration.play("vibrate", null);
                return;
            }

            vibration.stop();
            Icon.Node.LocalRotation = Quaternion.Identity;
        }
    }

    /// <summary>
    /// The row that contains this button on the main screen. The tutorial can move the button to another page for a while, but this value stays the
    /// same.
    /// </summary>
    public ButtonRow Row => field ??= Node.GetInParents<ButtonRow>()!;

    /// <summary>Whether the red dot is shown.</summary>
    public bool HasNews
    {
        set => Tip.Active = value;
    }

    /// <summary>Whether the button shows a small golden point instead of a red one, because its news isn't urgent.</summary>
    public bool IsQuiet
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowPoint();
        }
    }

    /// <summary>Hides the button, shows it gray with a lock, or shows it as open.</summary>
    public FuncOpenState State
    {
        set
        {
            Node.Active = value != FuncOpenState.HIDE;
            Lock.Active = Icon.Gray = value == FuncOpenState.LOCKED;
        }
    }

    /// <summary>Marks the button's feature as new. If the button was shown with a lock until now, also plays an effect.</summary>
    /// <param name="before">State of the feature before it was unlocked.</param>
    public void Celebrate(FuncOpenState before)
    {
        var wasLocked = before == FuncOpenState.LOCKED;
        UnlockEffect.Active = wasLocked;
        tipTimer = Timer.once(wasLocked ? TipDelay : 0, () => FuncOpenTip.Alive()?.Active = true);
    }

    public void EndCelebration(bool isStillNew)
    {
        if (!isStillNew)
            Timer.remove(tipTimer);
        FuncOpenTip.Active &= isStillNew;
        UnlockEffect.Active = false;
    }

    protected override void OnWake()
    {
        ShowPoint();
        TakeCaption();
    }

    /// <summary>Extends the touch area of the button to its caption.</summary>
    private void TakeCaption()
    {
        if (Label == null)
            return;
        var face = Node.Get<Widget>()!.Area;
        var foot = Label.Node.LocalPosition.Y - Label.Height / 2;
        var area = Node.GetOrAdd<HitArea>();
        area.Size = new Vector2(Math.Max(face.Width, Label.PrintedWidth), face.Top - foot);
        area.Center = new Vector2(face.Center.X, (face.Top + foot) / 2);
    }

    private void ShowPoint() => Tip?.Get<Sprite>()?.SpriteName = IsQuiet ? QuietPoint : UrgentPoint;
}
