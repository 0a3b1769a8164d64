namespace Hufu.Game.Startup;

/// <summary>Something without which the game can't start, and which the player may mend while he is asked.</summary>
public interface IStartObstacle
{
    /// <summary>Tries to clear the way, and tells what still stands in it; null when nothing does.</summary>
    string? TryClear();
}
