namespace Hufu.Game.Sieges;

/// <summary>Whether a troop follows its route or defends its block.</summary>
public enum WorldWarSceneForceState
{
    STATE_MOVE,
    STATE_DEFENCE,
}
