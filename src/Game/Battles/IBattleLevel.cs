using Hufu.Engine;

namespace Hufu.Game.Battles;

/// <summary>The root of a battle scene. While the scene loads, the methods are called in the order in which they are declared here.</summary>
public interface IBattleLevel
{
    void LoadLegions();

    void PlaceLegions();

    /// <summary>Creates objects in advance, so that the fight doesn't have to wait for them later.</summary>
    IEnumerator<Wait> Preload();

    void InitPages();
}
