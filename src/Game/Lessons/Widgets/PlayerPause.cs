using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Game.Tutorial;

/// <summary>
/// The time that the player has to act himself before the guide does it for him. Whoever moves the mouse, scrolls or touches meanwhile
/// doesn't wait but looks around: from then on he has as long as a slow reader needs for the page.
/// </summary>
/// <param name="seconds">So long it lasts if he does nothing.</param>
/// <param name="page">Where he is.</param>
internal sealed class PlayerPause(double seconds, MenuPanel? page)
{
    /// <summary>So long he looks at least, also where nothing is written.</summary>
    private const double LeastSight = 1.5;

    private readonly double begun = Time.RealNow;
    private double lookedAt;
    private double? sight;

    public bool IsOver
    {
        get
        {
            if (Time.RealNow < begun + seconds)
                return false;
            if (PlayerActivity.LastAt <= begun)
                return true;
            if (PlayerActivity.LastAt > lookedAt)
            {
                lookedAt = PlayerActivity.LastAt;
                sight = null;
            }

            var rested = Time.RealNow - lookedAt;
            return rested >= LeastSight && rested >= (sight ??= page.Alive() is { } shown ? ReadingPace.SecondsFor(shown) : 0);
        }
    }
}
