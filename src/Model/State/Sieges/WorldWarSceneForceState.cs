namespace Hufu.Game.Sieges;

/// <summary>A force follows its route, or holds its block.</summary>
public enum WorldWarSceneForceState
{
    STATE_MOVE,
    STATE_DEFENCE,
}
