using Hufu.Engine;

namespace Hufu.Pages.Tutorial;

/// <summary>Closes the page of the war, and opens it again with the tutorial's simulated war. Clouds cover the screen in the meantime.</summary>
public sealed class WorldWarActionShowWorldWarUI : WarPageStep
{
    private const float Pause = 0.5f;

    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        yield return Clouds(areClosed: true);
        yield return Wait.Seconds(Pause);
        yield return Wait.For(Closing());
        yield return TutorialWar.Show();
        yield return Wait.Seconds(Pause);
        yield return Clouds(areClosed: false);
    }
}
