using System.Numerics;

namespace Hufu.Engine;

/// <summary>A line of text that the player can write.</summary>
public class InputField : Component, ITouched
{
    /// <summary>The field that the keyboard writes into.</summary>
    public static InputField? Focused { get; private set; }

    public string Value { get; set; } = "";

    public string Placeholder { get; set; } = "";

    /// <summary>Most letters it takes; 0 for any number.</summary>
    public int Limit { get; set; }

    public bool IsPassword { get; set; }

    public Label? Label { get; set; }

    public Signal<string> Changed { get; } = new();

    public Signal<string> Submitted { get; } = new();

    public void Focus() => Focused = this;

    public void Blur() => Focused = null;

    internal void Type(string text) => Value += text;

    internal void Compose(string text, int cursor)
    {
    }

    internal bool Press(KeyEvent key) => key.IsDown && key.Key == "Return";
}
