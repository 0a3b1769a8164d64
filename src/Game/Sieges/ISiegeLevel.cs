namespace Hufu.Game.Sieges;

/// <summary>What the loader asks of the scene of a siege.</summary>
public interface ISiegeLevel
{
    /// <summary>Its ground and its blocks are there.</summary>
    bool HasGround { get; }

    /// <summary>Starts what stands in for the battle server in the tutorial.</summary>
    void InitFakeServer();

    /// <summary>Begins to put up forces and buildings as the siege's record has them.</summary>
    void LoadWorldWarScene();
}
