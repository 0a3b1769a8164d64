using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A button or tab with a caption, and a mark that shows whether it is selected.</summary>
public class UIButtonName : Component
{
    public Label? NameLabel;
    public Node? SelectedObj;

    /// <summary>Whether the mark is a light background, on which the caption must be darker.</summary>
    public bool LightWhenSelected { get; set; }

    /// <summary>Groups several buttons as options. A tap calls <paramref name="choose"/> with the index of the button.</summary>
    public static void LetChoose(IReadOnlyList<UIButtonName> buttons, Action<int> choose)
    {
        for (var i = 0; i < buttons.Count; i++)
        {
            var place = i;
            Events.Of(buttons[i]).Click.Set(() => choose(place));
        }
    }

    /// <summary>Marks the selected one of several buttons, and gives all captions the same font size.</summary>
    public static void MarkChosen(IReadOnlyList<UIButtonName> buttons, int chosen)
    {
        for (var i = 0; i < buttons.Count; i++)
            buttons[i].SetSelectedState(i == chosen);
        Label.Match([.. buttons.Where(static button => button.Node.Active).Select(static button => button.NameLabel).OfType<Label>()]);
    }

    public void InitName(string varName) => NameLabel?.Text = varName;

    /// <summary>Shows or hides the mark. The color of the caption is written like "[FFEEC3]".</summary>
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
