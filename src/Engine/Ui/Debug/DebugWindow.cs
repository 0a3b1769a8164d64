using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A window with simple controls for developers. Its content is defined by code that runs in each frame: <c>if (window.Button("Log in")) ...</c>. The
/// controls are placed below each other. A window with a title also has a frame, can be dragged, and scrolls if its content is too long. It is drawn
/// above everything else.
/// </summary>
public sealed class DebugWindow : Component
{
    private const int AboveAll = 1_000_000;
    private const float TitleHeight = 36;
    private const float Gap = 6;

    private readonly List<DebugControl> controls = [];
    private Node shield = null!;
    private DebugControl frame = null!;
    private DebugControl title = null!;
    private ScrollView view = null!;
    private Node content = null!;
    private int seen;
    private Vector2 pen;
    private int next;
    private int columns = 1;
    private int column;
    private float rowHeight;

    /// <summary>Called once per frame to define the controls.</summary>
    public Action<DebugWindow>? Write { get; set; }

    /// <summary>Position of the upper left corner, measured to the right and down from the upper left corner of the screen.</summary>
    public Vector2 Corner { get; set; } = new(20, 20);

    public Vector2 Size { get; set; } = new(300, 400);

    /// <summary>The title. If it is empty, only the controls are shown.</summary>
    public string Title { get; set; } = "";

    /// <summary>Whether nothing else on the screen can be touched while the window is open.</summary>
    public bool IsModal { get; set; }

    private float Room => Size.X - 2 * Gap;

    /// <summary>Places the next <paramref name="count"/> controls side by side.</summary>
    public void Row(int count)
    {
        EndRow();
        columns = Math.Max(1, count);
    }

    public void Text(string text, float size = 20, Color? color = null)
    {
        var control = Next(DebugControlKind.Text, 0);
        control.Label.FontSize = size;
        control.Label.Color = color ?? Color.White;
        control.Label.Text = text;
        Advance(control.Label.PrintedHeight);
    }

    /// <summary>Adds a button. Returns true in the frame in which it is clicked.</summary>
    public bool Button(string text, float height = 44)
    {
        var control = Next(DebugControlKind.Button, height);
        control.Label.Text = text;
        Advance(height);
        return control.TakeClick();
    }

    /// <summary>Adds a switch. Returns its new value if the player has just clicked it, otherwise <paramref name="value"/>.</summary>
    public bool Toggle(string text, bool value) => value ^ Button($"{(value ? "●" : "○")}  {text}");

    /// <summary>Adds a slider. Returns its new value if the player has just moved it, otherwise <paramref name="value"/>.</summary>
    public float Slider(float value, float low, float high)
    {
        var control = Next(DebugControlKind.Slider, 30);
        Advance(30);
        var share = control.Follow((value - low) / Math.Max(high - low, float.Epsilon));
        return share is { } drawn ? float.Lerp(low, high, drawn) : value;
    }

    /// <summary>Adds a text field. Returns its new text if the player has just changed it, otherwise <paramref name="text"/>.</summary>
    public string Field(string text)
    {
        var control = Next(DebugControlKind.Field, 44);
        Advance(44);
        return control.Follow(text);
    }

    protected internal override void OnWake()
    {
        Node.GetOrAdd<Panel>().Depth = AboveAll;
        shield = new Node("Shield", Node);
        shield.Add(new HitArea { Size = new Vector2(3 * Screen.Width, 3 * Screen.Height) });
        frame = new DebugControl(DebugControlKind.Frame, Node);
        Events.Of(frame.Node).Drag.Set(way => Corner += new Vector2(way.X, -way.Y));
        title = new DebugControl(DebugControlKind.Text, frame.Node);
        view = new Node("View", Node).Add<ScrollView>();
        view.Panel.Depth = AboveAll + 1;
        content = new Node("Content", view.Node);
    }

    protected internal override void OnUpdate()
    {
        next = 0;
        column = 0;
        columns = 1;
        pen = Vector2.Zero;
        rowHeight = 0;
        Write?.Invoke(this);
        for (var i = next; i < controls.Count; i++)
            controls[i].Node.Active = false;
        Place();
        if (seen == next || !view.Enabled)
            return;
        seen = next;
        view.ResetToStart();
    }

    /// <summary>Updates the positions of the window and its parts, because the player may have dragged the window since the last frame.</summary>
    private void Place()
    {
        var isFramed = Title != "";
        Node.LocalPosition = new Vector3(Corner.X - Screen.Width / 2, Screen.Height / 2 - Corner.Y, 0);
        shield.Active = IsModal;
        frame.Node.Active = isFramed;
        frame.Place(Vector2.Zero, Size);
        title.Place(new Vector2(Gap, -Gap), new Vector2(Room, TitleHeight - Gap));
        title.Label.Text = Title;
        var room = Size - new Vector2(2 * Gap, TitleHeight + Gap);
        view.Enabled = view.Node.Get<HitArea>()!.Enabled = isFramed;
        view.Panel.ClipSize = isFramed ? room : Vector2.Zero;
        view.Panel.ClipCenter = new Vector2(Gap + room.X / 2, -TitleHeight - room.Y / 2);
        content.LocalPosition = new Vector3(Gap, isFramed ? -TitleHeight : 0, 0);
    }

    /// <summary>
    /// Places the window's next control and returns it. Reuses the existing control with the same index. If there is none, or if it is of another
    /// kind, creates a new one.
    /// </summary>
    private DebugControl Next(DebugControlKind kind, float height)
    {
        if (next < controls.Count && controls[next].Kind != kind)
        {
            controls[next].Node.DestroyNow();
            controls[next] = new DebugControl(kind, content);
        }
        else if (next == controls.Count)
        {
            controls.Add(new DebugControl(kind, content));
        }

        var control = controls[next++];
        control.Node.Active = true;
        var width = (Room - (columns - 1) * Gap) / columns;
        control.Place(new Vector2(column * (width + Gap), pen.Y), new Vector2(width, height));
        return control;
    }

    private void Advance(float height)
    {
        rowHeight = Math.Max(rowHeight, height);
        if (++column == columns)
            EndRow();
    }

    private void EndRow()
    {
        if (column > 0)
            pen.Y -= rowHeight + Gap;
        column = 0;
        columns = 1;
        rowHeight = 0;
    }
}
