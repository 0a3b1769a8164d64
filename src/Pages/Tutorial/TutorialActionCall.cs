using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Asks a page to get ready for what the next steps show, by one of its interface events.</summary>
public sealed class TutorialActionCall : TutorialActionBase
{
    public string Event { get; set; } = "";

    public override void Show()
    {
        MenuManager.Instance.sendEvent(Event);
        Done = true;
    }
}
