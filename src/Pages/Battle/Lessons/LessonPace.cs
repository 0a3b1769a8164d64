using Hufu.Battle;
using Hufu.BattleView;

namespace Hufu.Pages.Battle;

/// <summary>
/// How fast a fight goes in which the guide teaches. The march is short; then the player sees the clash as it is, until he has tried what he
/// was to learn. From there on it goes faster, and what is decided ends soon.
/// </summary>
internal sealed class LessonPace(Fight fight, CameraManager camera)
{
    private const int Even = 1;
    private const int Brisk = 3;
    private const int Fast = 6;

    /// <summary>Outnumbered so many times, nobody turns a battle.</summary>
    private const int Hopeless = 2;

    public bool IsOver { get; set; }

    public int Speed
    {
        get
        {
            if (fight.State != GameState.GAME_STATE_GAME || camera.IsPlaying)
                return Even;
            if (!fight.HasContact)
                return Brisk;
            if (!IsOver)
                return Even;
            return IsDecided ? Fast : Brisk;
        }
    }

    private bool IsDecided
    {
        get
        {
            var own = Strength(fight.Legions.MyLegions);
            var others = Strength(fight.Legions.OpponentLegions);
            return Math.Max(own, others) > Hopeless * Math.Min(own, others);
        }
    }

    private static int Strength(List<LegionControllerBase> legions)
    {
        var soldiers = 0;
        foreach (var legion in legions)
            soldiers += legion.IsAlive ? legion.Soldiers.Count : 0;
        return soldiers;
    }
}
