namespace Hufu.Engine;

/// <summary>A switch that the player turns on or off by tapping it.</summary>
public class Toggle : Component, ITouched
{
    public bool Value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Show();
            Changed.Raise(Node, value);
        }
    }

    /// <summary>Shown while the switch is on.</summary>
    public Node? On;

    /// <summary>Shown while the switch is off.</summary>
    public Node? Off;

    public Signal<bool> Changed { get; } = new();

    protected internal override void OnWake()
    {
        Node.GetOrAdd<HitArea>();
        Show();
    }

    void ITouched.Released(bool isClick) => Value ^= isClick;

    private void Show()
    {
        On?.Active = Value;
        Off?.Active = !Value;
    }
}
