using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the page of the war anew, behind clouds: whatever war it has shown, it shows the guide's now.</summary>
public sealed class WorldWarActionShowWorldWarUI : WarPageStep
{
    private const float Pause = 0.5f;

    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        yield return Clouds(areClosed: true);
        yield return Wait.For(Closing());
        TutorialWar.Show();
        yield return Wait.Until(static () => MenuManager.Instance.getPageState(Page) == MenuPanel.Status.SHOW);
        yield return Wait.Seconds(Pause);
        yield return Clouds(areClosed: false);
    }
}
