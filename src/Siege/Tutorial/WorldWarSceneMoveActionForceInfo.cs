using Hufu.Game.Tutorial;

namespace Hufu.SiegeField;

/// <summary>Speaks about the player's side, whose figures blink meanwhile, and at least twice.</summary>
public sealed class WorldWarSceneMoveActionForceInfo : SiegeLesson
{
    private const int Blinks = 2;
    private const float OnSeconds = 1.5f;
    private const float OffSeconds = 0.4f;

    protected override IEnumerator<Wait> Guide()
    {
        IsPatient = true;
        Said();
        var figures = TutorialSystem.Instance.GetData(Const.Menu.PAGE_WORLD_WAR_SCENE, Const.TutorialGuide.DATA_WORLD_WAR_FORCES_BUTTON);
        for (var blinks = 0; blinks < Blinks || !IsSaid; blinks++)
        {
            Mark(figures);
            yield return Wait.Seconds(OnSeconds);
            Mark(null);
            yield return Wait.Seconds(OffSeconds);
        }
    }
}
