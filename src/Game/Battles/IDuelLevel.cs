using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Game.Battles;

/// <summary>The root of the duel scene, controlled by <see cref="VSLoading"/>.</summary>
public interface IDuelLevel
{
    /// <summary>The duel, including all turns received so far.</summary>
    LocalVSData Data { get; }

    /// <summary>Loads the ground and both heroes, and shows the heroes' data on the duel's screen.</summary>
    IEnumerator<Wait> Init();

    void StartPlay();

    /// <summary>
    /// Call this after a reconnect. Continues the duel with the data of the new PlayerData, and repeats requests that the server may have missed.
    /// </summary>
    void Resume();
}
