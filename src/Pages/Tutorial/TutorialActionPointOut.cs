using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Speaks about something on another page while that is lit and the rest is dark. A tap on it only goes on. What is not on the
/// screen is not spoken about.
/// </summary>
public sealed class TutorialActionPointOut : TutorialActionDialog
{
    /// <summary>The page that has it.</summary>
    public string Page { get; set; } = "";

    /// <summary>The name under which that page has registered it.</summary>
    public string Key { get; set; } = "";

    /// <summary>A ring lies around it instead of a frame.</summary>
    public bool IsRound { get; set; }

    public override void Show()
    {
        if (TutorialSystem.Instance.GetData(Page, Key) is not { ActiveInTree: true } target)
        {
            Done = true;
            return;
        }

        base.Show();
        HighlightObject(target, finger: true, black: true, quad: !IsRound, circle: IsRound);
        Controller.DialogObject.StayClearOf(target.Get<Widget>());
        Controller.CoverLifted();
    }

    public override void Hide()
    {
        Controller.DialogObject.StayClearOf(null);
        base.Hide();
    }
}
