using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>Whatever war the page has shown, it shows the guide's now: it opens anew, behind clouds, if that is another.</summary>
public sealed class WorldWarActionShowWorldWarUI : WarPageStep
{
    private const float Pause = 0.5f;

    private static bool IsOfGuide =>
        MenuManager.Instance.ShowPanels.FirstOrDefault(static page => page.PageName == Page)
            is { InitialData: MenuHelper.WorldWarInfoDataWrapper { WorldWarId: LocalWorldWarData.SimulatedWar } };

    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        if (IsOfGuide)
            yield break;
        yield return Clouds(areClosed: true);
        yield return Wait.For(Closing());
        yield return TutorialWar.Show();
        yield return Wait.Seconds(Pause);
        yield return Clouds(areClosed: false);
    }
}
