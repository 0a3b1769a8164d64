using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A button that looks different while it is pressed, selected, disabled or under the mouse. The atlas can contain a separate sprite for each of
/// these states. The name of such a sprite is the name of the button's normal sprite followed by "Pressed", "Selected", "Disabled" or "Hover", for
/// example "BoxPressed".
/// </summary>
public class Button : Component, ITouched
{
    private const float PressedScale = 0.97f;
    private const float PressSeconds = 0.08f;

    /// <summary>Minimum width and height of the touch area.</summary>
    private const float LeastArea = 56;

    private static readonly Color onGold = Color.Parse("4A2A10");
    private static readonly Color onGray = Color.Parse("BFC3B8");

    private readonly Shown<string> frame = new();
    private readonly Shown<Color> text = new();
    private bool isHovered;
    private bool isPressed;
    private float pressed;
    private long pressedIn;
    private bool isLetGo;

    /// <summary>Raised for each click on any button, for behavior that all buttons share.</summary>
    public static event Action<Button>? AnyClick;

    /// <summary>Raised when the button is clicked. Handlers receive the button's node.</summary>
    public Signal Click => Events.Of(Node).Click;

    /// <summary>The sprite that shows the button's state. If it isn't set, the first sprite on or below the button is used.</summary>
    public Sprite? Frame;

    /// <summary>
    /// The label that shows the caption. If this field isn't set, the button fills it with the first label on or below its node. If there is no such
    /// label, the field stays null.
    /// </summary>
    public Label? Label;

    public string Text
    {
        get => Label?.Text ?? "";
        set
        {
            FindParts();
            Label?.Text = value;
        }
    }

    /// <summary>Whether the button is gray and can't be clicked.</summary>
    public bool Disabled
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Whether this is the selected one of several buttons.</summary>
    public bool Selected
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Whether the button only looks disabled. It can still be clicked, for example to show what is missing.</summary>
    public bool LooksDisabled
    {
        get;
        set => Change(ref field, value);
    }

    public ButtonState State
    {
        get
        {
            if (Disabled || LooksDisabled)
                return ButtonState.Disabled;
            if (isPressed)
                return ButtonState.Pressed;
            if (Selected)
                return ButtonState.Selected;
            if (isHovered)
                return ButtonState.Hover;
            return ButtonState.Normal;
        }
    }

    bool ITouched.IsDeaf => Disabled;

    protected internal override void OnWake()
    {
        FindParts();
        var area = Node.GetOrAdd<HitArea>();
        if (area.Least == 0)
            area.Least = LeastArea;
    }

    protected internal override void OnEnable() => Refresh();

    protected internal override void OnDisable()
    {
        isHovered = isPressed = isLetGo = false;
        ScaleTo(0);
        Refresh();
    }

    protected internal override void OnUpdate()
    {
        if (isLetGo && Time.FrameCount > pressedIn)
            Rise();
        var target = isPressed ? 1 : 0;
        if (pressed == target)
            return;
        var step = Time.RealDelta / PressSeconds;
        ScaleTo(isPressed ? Math.Min(1, pressed + step) : Math.Max(0, pressed - step));
    }

    protected internal override void OnCloned(Component original)
    {
        var other = (Button)original;
        frame.Take(other.frame);
        text.Take(other.text);
        pressed = other.pressed;
    }

    void ITouched.Pressed(Vector2 position)
    {
        isPressed = !Disabled;
        isLetGo = false;
        pressedIn = Time.FrameCount;
        Refresh();
    }

    void ITouched.Released(bool isClick)
    {
        isLetGo = true;
        if (Time.FrameCount > pressedIn)
            Rise();
        if (isClick)
            Guard.Raise(AnyClick, this);
    }

    void ITouched.Hovered(bool isOver)
    {
        isHovered = isOver;
        Refresh();
    }

    /// <summary>Ends the pressed state. If the whole tap happened between two frames, the button still looks pressed for one frame.</summary>
    private void Rise()
    {
        isPressed = isLetGo = false;
        Refresh();
    }

    private void FindParts()
    {
        Frame ??= Node.GetInChildren<Sprite>(includeInactive: true);
        Label ??= Node.GetInChildren<Label>(includeInactive: true);
    }

    /// <summary>Applies the scale for the pressed state. It is combined with the current scale, because a page may scale the button too.</summary>
    private void ScaleTo(float next)
    {
        if (next == pressed)
            return;
        Node.LocalScale *= Factor(next) / Factor(pressed);
        pressed = next;

        static float Factor(float pressed) => 1 + (PressedScale - 1) * pressed;
    }

    private void Change(ref bool setting, bool value)
    {
        if (setting == value)
            return;
        setting = value;
        Refresh();
    }

    private void Refresh()
    {
        if (Node == null)
            return;
        var state = State;
        if (Frame is { } sprite)
        {
            sprite.SpriteName = frame.Next(sprite.SpriteName, name => NameFor(sprite, name, state));
            sprite.Gray = state == ButtonState.Disabled && frame.IsPlain;
        }

        if (Label is { } label)
        {
            label.Color = text.Next(label.Color, color => state switch
            {
                ButtonState.Disabled when label.Outline > 0 => onGray,
                ButtonState.Disabled => (frame.IsPlain ? color : onGray).WithAlpha(color.A * 0.6f),
                ButtonState.Selected when !frame.IsPlain => onGold,
                _ => color,
            });
        }
    }

    private static string NameFor(Sprite sprite, string name, ButtonState state)
    {
        var suffix = state switch
        {
            ButtonState.Hover => "Hover",
            ButtonState.Pressed => "Pressed",
            ButtonState.Disabled => "Disabled",
            ButtonState.Selected => "Selected",
            _ => "",
        };
        return suffix != "" && sprite.Has(name + suffix) ? name + suffix : name;
    }
}
