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

    /// <summary>Continues the duel after a lost connection has been restored. Repeats requests that the server may not have received.</summary>
    void Resume();
}
