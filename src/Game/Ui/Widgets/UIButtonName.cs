using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A button or tab with a caption, and with a mark that is visible while it is selected.</summary>
public class UIButtonName : Component
{
    public Label? NameLabel;
    public Node? SelectedObj;

    /// <summary>
    /// Set this to true if the button has a light background while it is selected. The caption is dark during that time, so that players can read it.
    /// </summary>
    public bool LightWhenSelected { get; set; }

    /// <summary>Lets the player choose one of several buttons. A tap calls <paramref name="choose"/> with the button's index.</summary>
    public static void LetChoose(IReadOnlyList<UIButtonName> buttons, Action<int> choose)
    {
        for (var i = 0; i < buttons.Count; i++)
        {
            var place = i;
            Events.Of(buttons[i]).Click.Set(() => choose(place));
        }
    }

    /// <summary>Marks one of several buttons as selected. Gives all captions the same font size, so that they look alike.</summary>
    public static void MarkChosen(IReadOnlyList<UIButtonName> buttons, int chosen)
    {
        for (var i = 0; i < buttons.Count; i++)
            buttons[i].SetSelectedState(i == chosen);
        Label.Match([.. buttons.Where(static button => button.Node.Active).Select(static button => button.NameLabel).OfType<Label>()]);
    }

    public void InitName(string varName) => NameLabel?.Text = varName;

    /// <summary>Marks the button as selected, or removes the mark.</summary>
    /// <param name="color">New color of the caption, such as "[FFEEC3]"; null to keep the current one.</param>
    public void SetSelectedState(bool varBool, string? color = null)
    {
        SelectedObj?.Active = varBool;
        if (color is { Length: >= 7 })
            NameLabel?.Color = Color.Parse(color.AsSpan(1, 6));
        FitCaption();
    }

    protected override void OnWake() => FitCaption();

    private void FitCaption()
    {
        if (LightWhenSelected)
            NameLabel?.OnLight = SelectedObj is { Active: true };
    }
}
