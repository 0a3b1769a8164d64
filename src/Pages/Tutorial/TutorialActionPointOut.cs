using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Speaks about something on another page while that is lit and the rest is dark. A tap on it only goes on.</summary>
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
        base.Show();
        TutorialSystem.Instance.OnDataEvent += OnRegistered;
        Light(TutorialSystem.Instance.GetData(Page, Key));
    }

    public override void Hide()
    {
        TutorialSystem.Instance.OnDataEvent -= OnRegistered;
        base.Hide();
    }

    private void OnRegistered(string type, string name, Node? now, Node? before)
    {
        if (type == Page && name == Key)
            Light(now);
    }

    private void Light(Node? target)
    {
        HighlightObject(target, finger: true, black: true, quad: !IsRound, circle: IsRound);
        Controller.CoverLifted();
    }
}
