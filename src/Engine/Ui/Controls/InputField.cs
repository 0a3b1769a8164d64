using System.Globalization;
using System.Numerics;

namespace Hufu.Engine;

/// <summary>A text field with cursor, selection, clipboard and support for input methods. Keyboard input goes to the focused field.</summary>
public class InputField : Component, ITouched
{
    private const float Margin = 12;
    private const double BlinkSeconds = 1;

    private static readonly Color placeholderColor = Color.Parse("BFC3B8A0");

    /// <summary>The label that shows the text. If it isn't set, the first label below the field is used.</summary>
    public Label? Label;

    /// <summary>
    /// Shows the number of letters and the limit while the player types. The typed text then gets a narrower space, so that the counter fits beside
    /// it.
    /// </summary>
    public Label? Counter;

    private readonly TextWindow window = new();
    private TextCaret? caret;
    private Color? textColor;
    private string composition = "";
    private int compositionCursor;
    private int anchor;
    private double touchedAt;

    /// <summary>The field that receives keyboard input, or null.</summary>
    public static InputField? Focused { get; private set; }

    public string Value
    {
        get;
        set
        {
            var next = Accept(value ?? "", Limit);
            if (field == next)
                return;
            field = next;
            Cursor = anchor = Math.Min(Cursor, next.Length);
            Show();
            Changed.Raise(Node, next);
        }
    } = "";

    /// <summary>Shown while the field is empty.</summary>
    public string Placeholder
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = "";

    /// <summary>Maximum number of letters, or 0 for no limit.</summary>
    public int Limit
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Whether dots are shown instead of the letters.</summary>
    public bool IsPassword
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Whether the Return key starts a new line instead of submitting the text.</summary>
    public bool MultiLine { get; set; }

    /// <summary>Whether the player can enter spaces. Turn this off for names that must be a single word.</summary>
    public bool TakesSpaces { get; set; } = true;

    /// <summary>Raised when the player or code has changed the text.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>Raised when the player has pressed Return.</summary>
    public Signal<string> Submitted { get; } = new();

    public bool IsFocused => Focused == this;

    /// <summary>The last text set by <see cref="Suggest"/>.</summary>
    public string Suggestion { get; private set; } = "";

    /// <summary>Index of the cursor in the text.</summary>
    public int Cursor { get; private set; }

    /// <summary>The selected part of the text.</summary>
    public (int Start, int End) Selection => (Math.Min(anchor, Cursor), Math.Max(anchor, Cursor));

    bool ITouched.TakesDrags => IsFocused;

    /// <summary>Sets the text unless the player is editing it.</summary>
    public void Offer(string value)
    {
        if (!IsFocused)
            Value = value;
    }

    /// <summary>Fills in a text that the player may want to replace. The whole text is selected when the field gets the focus.</summary>
    public void Suggest(string value)
    {
        Value = value;
        Suggestion = Value;
    }

    public void Focus()
    {
        if (IsFocused || !IsRunning)
            return;
        Focused?.Blur();
        Focused = this;
        Select(Value == Suggestion ? 0 : Value.Length, Value.Length);
    }

    public void Blur()
    {
        if (!IsFocused)
            return;
        Focused = null;
        composition = "";
        compositionCursor = 0;
        TextInput.Stop();
        Show();
    }

    public void SelectAll() => Select(0, Value.Length);

    protected internal override void OnWake()
    {
        Node.GetOrAdd<HitArea>();
        Label ??= Node.GetInChildren<Label>(includeInactive: true) ?? AddLabel();
        Label.Marks = false;
        textColor ??= Label.Color;
        caret = Label.Node.GetInChildren<TextCaret>(includeInactive: true) ?? new Node("Caret", Label.Node).Add<TextCaret>();
        caret.Color = textColor.Value;
        Show();
    }

    protected internal override void OnCloned(Component original) => textColor = ((InputField)original).textColor;

    protected internal override void OnDisable() => Blur();

    protected internal override void OnUpdate()
    {
        if (caret != null)
            caret.IsSeen = IsFocused && (Time.RealNow - touchedAt) % BlinkSeconds < BlinkSeconds / 2;
    }

    void ITouched.Pressed(Vector2 position)
    {
        var isNew = !IsFocused;
        Focus();
        if (isNew && Value == Suggestion)
            return;
        var place = PlaceAt(position);
        Select(place, place);
    }

    void ITouched.Dragged(Vector2 position) => Select(anchor, PlaceAt(position));

    /// <summary>Inserts text at the cursor and replaces the selection.</summary>
    internal void Type(string text)
    {
        composition = "";
        compositionCursor = 0;
        if (!TakesSpaces)
            text = string.Concat(text.Where(static letter => !char.IsWhiteSpace(letter)));
        var (start, end) = Selection;
        var room = Limit > 0 ? Limit - CountLetters(Value) + CountLetters(Value[start..end]) : int.MaxValue;
        text = room switch
        {
            <= 0 => "",
            int.MaxValue => Accept(text, 0),
            _ => Accept(text, room),
        };
        Replace(start, end, text);
    }

    internal void Compose(string text, int cursor)
    {
        if (text != "" && composition == "" && Selection is var (start, end) && start < end)
            Replace(start, end, "");
        composition = text;
        compositionCursor = Math.Clamp(cursor, 0, text.Length);
        Touch();
    }

    /// <summary>Handles a key. Returns false if the field doesn't use it.</summary>
    internal bool Press(KeyEvent key)
    {
        if (composition != "")
            return true;
        if (!key.IsDown)
            return key.Key.Length == 1;
        var (start, end) = Selection;
        switch (key.Key)
        {
            case "Escape":
                Blur();
                return true;
            case "Return" or "Keypad Enter" when MultiLine && !key.Control:
                Type("\n");
                return true;
            case "Return" or "Keypad Enter":
                Submitted.Raise(Node, Value);
                return true;
            case "Tab":
                FocusNext(key.Shift ? -1 : 1);
                return true;
            case "Backspace":
                Replace(start < end ? start : Before(start), end, "");
                return true;
            case "Delete":
                Replace(start, start < end ? end : After(end), "");
                return true;
            case "Left":
                MoveTo(start < end && !key.Shift ? start : Before(Cursor), key.Shift);
                return true;
            case "Right":
                MoveTo(start < end && !key.Shift ? end : After(Cursor), key.Shift);
                return true;
            case "Home" or "Up":
                MoveTo(0, key.Shift);
                return true;
            case "End" or "Down":
                MoveTo(Value.Length, key.Shift);
                return true;
            default:
                return key.Control ? PressWithControl(key.Key, start, end) : key.Key.Length == 1 || key.Key == "Space";
        }
    }

    private static int CountLetters(string text) => new StringInfo(text).LengthInTextElements;

    private bool PressWithControl(string key, int start, int end)
    {
        switch (key)
        {
            case "A":
                SelectAll();
                return true;
            case "C" or "X":
                if (start == end || IsPassword)
                    return true;
                Clipboard.Text = Value[start..end];
                if (key == "X")
                    Replace(start, end, "");
                return true;
            case "V":
                Type(Clipboard.Text);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Moves the focus to the next or previous input field of the same panel.</summary>
    /// <param name="step">1 for the next field, -1 for the previous one.</param>
    private void FocusNext(int step)
    {
        if (Node.GetInParents<Panel>() is not { } panel)
            return;
        var places = panel.Node.AllBelow<InputField>()
            .OrderByDescending(static field => field.Node.Position.Y)
            .ThenBy(static field => field.Node.Position.X)
            .ToList();
        places[(places.IndexOf(this) + step + places.Count) % places.Count].Focus();
    }

    private Label AddLabel()
    {
        var label = new Node("Label", Node).Add<Label>();
        label.Align = TextAlign.Left;
        if (Node.Get<Widget>() is { } frame)
            label.Width = frame.Width - 2 * Margin;
        return label;
    }

    /// <summary>Removes characters that the field can't contain and cuts the text at the limit.</summary>
    private string Accept(string text, int limit)
    {
        text = HiddenLetters.Remove(text).Replace("\r", "", StringComparison.Ordinal);
        text = MultiLine ? text : text.Replace('\n', ' ');
        if (text.AsSpan().IndexOfAnyInRange('\0', '\u001F') >= 0)
            text = string.Concat(text.Where(static letter => letter is '\n' || !char.IsControl(letter)));
        return limit <= 0 || CountLetters(text) <= limit ? text : new StringInfo(text).SubstringByTextElements(0, limit);
    }

    private void Replace(int start, int end, string text)
    {
        var place = start + text.Length;
        var next = string.Concat(Value.AsSpan(0, start), text, Value.AsSpan(end));
        Cursor = anchor = place;
        Value = next;
        Select(Math.Min(place, Value.Length), Math.Min(place, Value.Length));
    }

    private void MoveTo(int place, bool selects) => Select(selects ? anchor : place, place);

    private void Select(int from, int to)
    {
        anchor = from;
        Cursor = to;
        Touch();
    }

    /// <summary>Updates the display and restarts the blinking cursor, so that it is visible.</summary>
    private void Touch()
    {
        touchedAt = Time.RealNow;
        Show();
        if (IsFocused)
            TellSystem();
    }

    private int Before(int place) => place == 0 ? 0 : StringInfo.ParseCombiningCharacters(Value[..place])[^1];

    private int After(int place) => place >= Value.Length ? Value.Length : place + StringInfo.GetNextTextElementLength(Value, place);

    private int PlaceAt(Vector2 position)
    {
        if (Label is not { } label || Value == "" || HitTest.PointIn(label.Node, position) is not { } point)
            return 0;
        var place = label.CaretIndexAt(point);
        return Math.Min(place + window.Start, Value.Length);
    }

    private void Show()
    {
        if (Label is not { } label || caret == null)
            return;
        var isEmpty = Value == "" && composition == "";
        label.Color = isEmpty ? placeholderColor : textColor!.Value;
        ShowCounter(label);
        var text = IsPassword ? new string('•', Value.Length) : Value;
        text = isEmpty ? Placeholder : text.Insert(Cursor, composition);
        label.Text = MultiLine || isEmpty ? text : window.Cut(text, label, Cursor + compositionCursor);
        var first = MultiLine || isEmpty ? 0 : window.Start;
        var (start, end) = composition == "" ? Selection : (Cursor, Cursor + composition.Length);
        caret.Place(label, Cursor + compositionCursor - first, start - first, end - first, underlined: composition != "");
    }

    private void ShowCounter(Label label)
    {
        if (Counter is not { } counter)
            return;
        var isCounting = Limit > 0 && !IsPassword && IsFocused;
        if (isCounting != counter.Node.Active)
        {
            var room = isCounting ? counter.Width : -counter.Width;
            label.Width -= room;
            label.Node.LocalPosition -= new Vector3(room / 2, 0, 0);
        }

        counter.Node.Active = isCounting;
        if (!isCounting)
            return;
        var letters = CountLetters(Value);
        counter.Text = $"{letters}/{Limit}";
        counter.Color = letters < Limit ? placeholderColor : textColor!.Value;
    }

    /// <summary>Tells the input method where the cursor is, so that it shows its suggestions there.</summary>
    private void TellSystem()
    {
        if (Label is not { } label)
            return;
        var place = label.Node.ToWorld(new Vector3(label.CaretAt(Cursor - window.Start), 0));
        var area = Rect.Around(new Vector2(place.X, place.Y), new Vector2(2, label.FontSize * label.LinePitch));
        TextInput.Start(area);
    }
}
