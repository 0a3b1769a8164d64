namespace Hufu.Game.Sieges;

/// <summary>The functions of a siege's scene that are needed to load it.</summary>
public interface ISiegeLevel
{
    /// <summary>Whether the ground and the hexagons of the map are loaded.</summary>
    bool HasGround { get; }

    /// <summary>Starts the simulated battle server of the tutorial.</summary>
    void InitFakeServer();

    /// <summary>Starts to create the troops and buildings that the battle server has reported.</summary>
    void LoadWorldWarScene();
}
