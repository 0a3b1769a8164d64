using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Goals;

/// <summary>A row in the list of tasks. Shows a task with its picture. If there are no tasks, the list has a single row that says so.</summary>
public sealed class TaskRow : UIButtonName
{
    public Node Place;
    public Image Picture;
    public Grid Texts;
    public Label Target;
    public Label Nothing;
    public Node DoneTip;

    internal void Show(TaskEntry? entry, bool isChosen)
    {
        InitName(entry?.Name ?? "");
        Nothing.Node.Active = entry == null;
        Place.Active = entry != null;
        DoneTip.Active = entry is { IsDone: true };
        Picture.Texture = entry?.Picture;
        Target.Text = entry?.Target ?? "";
        Target.Node.Active = Target.Text.Length > 0;
        Texts.Reposition();
        Target.OnLight = isChosen;
        SetSelectedState(isChosen);
    }
}
