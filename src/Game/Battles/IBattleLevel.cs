using Hufu.Engine;

namespace Hufu.Game.Battles;

/// <summary>The root of a battle scene, as its loader builds it up step by step.</summary>
public interface IBattleLevel
{
    void LoadLegions();

    void PlaceLegions();

    /// <summary>Makes now what the fight would otherwise have to wait for.</summary>
    IEnumerator<Wait> Preload();

    void InitPages();
}
