using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Maps;

/// <summary>A list that slides in from a side of the strategic map, below the button that opens and closes it.</summary>
public abstract class MapSideList : PagePart
{
    private const float SlideSeconds = 0.1f;

    public Button ToggleButton;

    public Node Mark;

    public Node Sheet;

    private Vector3? origPos;

    /// <summary>Horizontal offset from which the list slides to its place. If the offset is negative, the list comes from the left.</summary>
    public float SlideFrom { get; set; }

    public bool IsShowed => Sheet.Active;

    /// <summary>Whether the player is choosing a new city for their camp.</summary>
    protected bool IsMoveToCity { get; private set; }

    /// <summary>Turns the arrow of a list: upwards if the list is open, downwards if it is closed.</summary>
    public static void Turn(Node arrow, bool isOpen) => arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / (isOpen ? 2 : -2));

    public void Toggle(bool isMoveToCity)
    {
        if (IsShowed)
            Hide();
        else
            Show(isMoveToCity);
    }

    public void Show(bool isMoveToCity)
    {
        IsMoveToCity = isMoveToCity;
        Sheet.Active = true;
        Turn(Mark, isOpen: true);
        var home = origPos ??= Sheet.LocalPosition;
        MenuHelper.AddTweenAlpha(Sheet, SlideSeconds, 0, 1);
        MenuHelper.AddTweenPostion(Sheet, SlideSeconds, home + Vector3.UnitX * SlideFrom, home);
        Begin();
    }

    public void Hide()
    {
        Sheet.Active = false;
        Turn(Mark, isOpen: false);
    }

    /// <summary>Fills the list and scrolls to its start.</summary>
    protected abstract void Begin();
}
