using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>
/// A button behind which others stand on a tray: a tap brings them out, and the next one, wherever it is, puts them back. Whoever points at
/// one of them calls <see cref="BringOut"/> first.
/// </summary>
public class ButtonGroup : Component
{
    public Button Opener;
    public Node Tray;

    /// <summary>Only one tray is out at a time.</summary>
    private static ButtonGroup? open;

    private long openedAt;

    /// <summary>The player has tapped since it opened.</summary>
    private bool isLeft;

    public static bool IsAnyOpen => open != null;

    /// <summary>Opens the group in which something stands unseen.</summary>
    public static void BringOut(Node? thing)
    {
        if (thing is not { ActiveInTree: false } || thing.GetInParents<ButtonGroup>() is not { Tray.Active: false } group)
            return;
        group.Node.Active = true;
        if (group.Node.ActiveInTree)
            group.Open();
    }

    /// <summary>Closes the open group; false when there is none.</summary>
    public static bool PutBack()
    {
        if (open == null)
            return false;
        open.Close();
        return true;
    }

    /// <summary>One of them is shown elsewhere for a while: the tray waits for it.</summary>
    protected virtual bool IsAwaited => false;

    protected override void OnWake() => Opener.Click.Set(Toggle);

    protected override void OnEnable() => Gestures.All.Tap += OnTap;

    protected override void OnDisable()
    {
        Gestures.All.Tap -= OnTap;
        Close();
    }

    protected override void OnUpdate() => CloseOnceLeft();

    private void Toggle()
    {
        if (Tray.Active)
            Close();
        else
            Open();
    }

    private void Open()
    {
        PutBack();
        open = this;
        openedAt = Time.FrameCount;
        isLeft = false;
        Tray.Active = true;
    }

    private void Close()
    {
        if (open != this)
            return;
        open = null;
        Tray.Active = false;
    }

    /// <summary>What the tap was meant for has heard of it already; it may have opened the tray.</summary>
    private void OnTap(Gesture tap)
    {
        isLeft |= openedAt != Time.FrameCount;
        CloseOnceLeft();
    }

    private void CloseOnceLeft()
    {
        if (isLeft && open == this && !IsAwaited)
            Close();
    }
}
