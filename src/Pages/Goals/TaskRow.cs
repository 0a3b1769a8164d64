using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Goals;

/// <summary>One of several tasks, with the place to which it leads. Without a task it is only a caption.</summary>
public sealed class TaskRow : UIButtonName
{
    public Node Place;
    public Image Picture;
    public Label Target;

    internal void Show(TaskEntry? entry, bool isChosen)
    {
        InitName(entry?.Name ?? Util._T("LOC_UI_FONT_SANS_TASK_NULL"));
        Place.Active = entry != null;
        Picture.Texture = entry?.Picture;
        Target.Text = entry?.Target ?? "";
        Target.OnLight = isChosen;
        SetSelectedState(isChosen);
    }
}
