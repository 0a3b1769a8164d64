using System.Numerics;
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>An entry of the main screen with its marks: news, a lock, and what celebrates a feature that has just opened.</summary>
public sealed class MainButton : Component
{
    private const float TipDelay = 1.5f;
    private const string UrgentPoint = "RedPoint";
    private const string QuietPoint = "GoldPoint";

    public Sprite Icon;

    /// <summary>Its caption.</summary>
    public Label? Label;

    public Node Lock;
    public Node Tip;
    public Node FuncOpenTip;
    public Node UnlockEffect;

    /// <summary>Only the entries that hand out gifts have one.</summary>
    public Node? Shine;

    private int tipTimer = -1;

    /// <summary>Its icon shakes, to call the player.</summary>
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

    /// <summary>Where it belongs, also while a lesson shows it on its own page.</summary>
    public ButtonRow Row => field ??= Node.GetInParents<ButtonRow>()!;

    /// <summary>Something waits behind it.</summary>
    public bool HasNews
    {
        set => Tip.Active = value;
    }

    /// <summary>What waits there has time, and isn't lost if it is left for later: a small golden point tells of it.</summary>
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

    /// <summary>Gray with a lock, gone, or open.</summary>
    public FuncOpenState State
    {
        set
        {
            Node.Active = value != FuncOpenState.HIDE;
            Lock.Active = Icon.Gray = value == FuncOpenState.LOCKED;
        }
    }

    /// <summary>Lets the button shine if it stood there locked, and then marks it as new.</summary>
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

    /// <summary>Whoever taps the word means the button.</summary>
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
