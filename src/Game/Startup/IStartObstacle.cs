namespace Hufu.Game.Startup;

/// <summary>A problem that prevents the game from starting. The player may be able to solve it while the game waits.</summary>
public interface IStartObstacle
{
    /// <summary>Tries to solve the problem. Returns a description of what is still wrong, or null if the game can start.</summary>
    string? TryClear();
}
