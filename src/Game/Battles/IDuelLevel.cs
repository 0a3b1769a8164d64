using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Game.Battles;

/// <summary>The root of the duel's scene, as <see cref="VSLoading"/> leads it.</summary>
public interface IDuelLevel
{
    /// <summary>The duel as far as it has been told.</summary>
    LocalVSData Data { get; }

    /// <summary>Puts both heroes on the field and fills the screen.</summary>
    IEnumerator<Wait> Init();

    void StartPlay();

    /// <summary>The link is back: goes on with what the new player model knows, and says again what the server may have missed.</summary>
    void Resume();
}
