using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>A button or tab with a caption and a mark that shows whether it is the chosen one.</summary>
public class UIButtonName : Component
{
    public Label? NameLabel;
    public Node? SelectedObj;

    private bool? isOnLight;

    /// <summary>The mark covers a light ground with a dark one.</summary>
    public bool DarkWhenSelected { get; set; }

    public void InitName(string varName) => NameLabel?.Text = varName;

    /// <summary>Shows or hides the mark; the caption takes a color written like "[FFEEC3]".</summary>
    public void SetSelectedState(bool varBool, string? color = null)
    {
        SelectedObj?.Active = varBool;
        if (NameLabel is not { } label)
            return;
        if (color is { Length: >= 7 })
            label.Color = Color.Parse(color.AsSpan(1, 6));
        isOnLight ??= label.OnLight;
        label.OnLight = isOnLight.Value && !(varBool && DarkWhenSelected);
    }
}
